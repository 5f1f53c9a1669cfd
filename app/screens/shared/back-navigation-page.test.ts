/*
 * Opens a bare subclass of BackNavigationPage with given query values and checks what it makes of
 * them: what backNavigation() writes must come back unchanged, and values that can't be read must
 * leave a working path.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Params, Router } from '@angular/router';
import { expect, it } from 'vitest';
import { BackNavigationPage, backNavigation } from './back-navigation-page';

class Page extends BackNavigationPage {}

/**
 * The class injects its route in a field, so it needs an injection context; ngOnInit() is called
 * by hand, since nothing is rendered.
 */
function pageOpenedWith(queryParams: Params): Page {
  TestBed.resetTestingModule().configureTestingModule({
    providers: [{ provide: ActivatedRoute, useValue: { snapshot: { queryParams } } }],
  });
  const page = TestBed.runInInjectionContext(() => new Page());
  page.ngOnInit();
  return page;
}

it('reads what the screen before has written, at every depth', () => {
  // The inner values are encoded twice, and the text holds characters that are special in
  // addresses or JSON.
  const values = { showTasks: true, ...backNavigation('home', { text: '100 % & more: "ä"' }) };
  const page = pageOpenedWith(backNavigation('gym', values));
  expect(page.canGoBack).toBe(true);
  expect(page.backButtonPath).toBe('/gym');
  expect(page.backButtonQueryParams).toEqual(values);
});

// Cut-off JSON, a broken escape, a number, null, and the array that a query value given twice
// becomes.
it.each(['{"a"', '%', '7', 'null', ['{}', '{}']])('leaves out values that are none: %j', (text) => {
  const page = pageOpenedWith({ backButtonPath: 'home', backButtonQueryParams: text });
  expect(page.backButtonPath).toBe('/home');
  expect(page.backButtonQueryParams).toBeUndefined();
});

it('has no way back without a path', () => {
  const page = pageOpenedWith({});
  expect(page.canGoBack).toBe(false);
  expect(page.backButtonPath).toBeUndefined();
});

it('leads to a screen of the app when the path came with a slash', () => {
  // The page puts another slash in front, which makes //home; the router has to reduce it to one.
  const { backButtonPath } = pageOpenedWith({ backButtonPath: '/home' });
  const router = TestBed.inject(Router);
  expect(router.serializeUrl(router.createUrlTree([backButtonPath]))).toBe('/home');
});

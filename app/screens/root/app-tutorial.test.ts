import { Location } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { NavigationEnd, Router } from '@angular/router';
import { Subject } from 'rxjs';
import { expect, it, vi } from 'vitest';
import { USER_ACCOUNT, USER_SESSION } from '../../core/ports';
import { AppTutorialComponent } from './app-tutorial.component';

it('shows once for each user who is sent to it', () => {
  const events = new Subject<NavigationEnd>();
  const replaceState = vi.fn();
  const session = { userId: 'ann' };
  const saveUserConfigurationValues = vi.fn(() => Promise.reject(new Error('Offline')));
  TestBed.resetTestingModule().configureTestingModule({
    providers: [
      { provide: Router, useValue: { events } },
      { provide: Location, useValue: { replaceState } },
      { provide: USER_SESSION, useValue: session },
      { provide: USER_ACCOUNT, useValue: { saveUserConfigurationValues } },
    ],
  });
  const tutorial = TestBed.runInInjectionContext(() => new AppTutorialComponent());
  const goTo = (address: string) => {
    events.next(new NavigationEnd(1, address, address));
    return tutorial.isVisible();
  };

  expect(goTo('/home')).toBe(false);
  expect(goTo('/gym?showTutorial=true&showTasks=1')).toBe(true);
  expect(replaceState).toHaveBeenCalledExactlyOnceWith('/gym?showTasks=1');

  tutorial.goOn();
  tutorial.goOn();
  expect(tutorial.isVisible()).toBe(true);
  tutorial.goOn();
  expect(tutorial.isVisible()).toBe(false);
  expect(saveUserConfigurationValues).toHaveBeenCalledExactlyOnceWith({
    GYM_TO_SPA_TUTORIAL_SHOWN: true,
  });

  expect(goTo('/gym?showTutorial=true')).toBe(false);
  session.userId = 'bob';
  expect(goTo('/gym?showTutorial=true')).toBe(true);
});

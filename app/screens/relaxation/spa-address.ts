import { inject } from '@angular/core';
import {
  ActivatedRoute,
  ActivatedRouteSnapshot,
  CanActivateFn,
  Router,
  UrlTree,
} from '@angular/router';
import { backNavigation } from '../shared/back-navigation-page';
import { SpaCatalogue, SpaItem, SpaSectionKey } from './spa-catalogue';

type Address = Pick<ActivatedRouteSnapshot, 'url' | 'params'>;

/** What an address such as "spa/soundscapes/NATURE/WIND" names. */
export interface SpaPlace {
  readonly sectionKey: SpaSectionKey;
  /** Soundscapes have groups. */
  readonly group?: string;
  /** All of the group, else of the section. */
  readonly items: readonly SpaItem[];
  readonly item?: SpaItem;
}

function readAddress({ url, params: { group, key } }: Address): SpaPlace {
  const section = SpaCatalogue.find((one) => one.key.toLowerCase() === url[1].path)!;
  const items = section.items.filter((item) => !group || item.group === group);
  return { sectionKey: section.key, group, items, item: items.find((item) => item.key === key) };
}

export function injectSpaPlace(): SpaPlace {
  return readAddress(inject(ActivatedRoute).snapshot);
}

/** Lets in the addresses of groups and items that exist. */
export const isInCatalogue: CanActivateFn = (address) => {
  const { items, item } = readAddress(address);
  const isThere = address.params['key'] ? item : items.length;
  return Boolean(isThere) || listAbove(address, inject(Router));
};

/** Where an address leads that names nothing: to what its last part is missing from. */
export function listAbove({ url }: Address, router: Router): UrlTree {
  const path = url.slice(0, -1).map((segment) => segment.path);
  return router.createUrlTree(['/', ...path], { queryParams: backNavigation(path[0]) });
}

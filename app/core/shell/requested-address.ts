import { inject } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { Observable, filter, map } from 'rxjs';

/** Address of each completed navigation as it was asked for, before any redirect. */
export function requestedAddresses(): Observable<string> {
  return inject(Router).events.pipe(
    filter((event) => event instanceof NavigationEnd),
    map((event) => event.url),
  );
}

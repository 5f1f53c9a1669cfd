import { Injectable } from '@angular/core';
import { ActivatedRouteSnapshot, BaseRouteReuseStrategy } from '@angular/router';

/** Screens read their address once, so each task, programme and item gets one of its own. */
@Injectable()
export class ScreenReuse extends BaseRouteReuseStrategy {
  override shouldReuseRoute(next: ActivatedRouteSnapshot, shown: ActivatedRouteSnapshot): boolean {
    const isSame = (name: string) => next.params[name] === shown.params[name];
    return super.shouldReuseRoute(next, shown) && isSame('key') && isSame('group');
  }
}

import { Injectable } from '@angular/core';
import { ActivatedRouteSnapshot, BaseRouteReuseStrategy } from '@angular/router';

/** Screens read their address once, so each task and each programme gets a screen of its own. */
@Injectable()
export class ScreenReuse extends BaseRouteReuseStrategy {
  override shouldReuseRoute(next: ActivatedRouteSnapshot, shown: ActivatedRouteSnapshot): boolean {
    return super.shouldReuseRoute(next, shown) && next.params['key'] === shown.params['key'];
  }
}

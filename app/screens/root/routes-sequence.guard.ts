import { Injectable, inject } from '@angular/core';
import { ActivatedRouteSnapshot, Router, UrlTree } from '@angular/router';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { STEP_SEQUENCE } from '../../core/ports';

/** Keeps the user inside a running sequence of steps, and lets a fresh start begin at a main tab only. */
@Injectable({ providedIn: 'root' })
export class RoutesSequenceGuard {
  private readonly router = inject(Router);
  private readonly routesSequenceService = inject(STEP_SEQUENCE);
  private readonly mobileDeviceService = inject(MobileDeviceService);

  private _hasBeenReloaded = true;
  private readonly _reloadEnabledUrls = [
    'authentication',
    'home',
    'gym',
    'spa',
    'user-profile',
    'solvaro-shop',
  ];

  /** Developers may reload any screen. */
  get shouldAllowArbitraryUrls(): boolean {
    const { hostname } = location;
    return (
      !this.mobileDeviceService.isDevice &&
      (hostname === 'localhost' || hostname.startsWith('192.168'))
    );
  }

  async canActivate(route: ActivatedRouteSnapshot): Promise<boolean | UrlTree> {
    const isFirstNavigation = this._hasBeenReloaded;
    this._hasBeenReloaded = false;
    const path = route.url
      .map((segment) => segment.path)
      .join('/')
      .toLowerCase();

    if (this.routesSequenceService.isRunningSequence) {
      if (this.belongsToCurrentStep(path)) return true;
      // The router puts the step's address on this copy, so the back button can be refused again.
      history.pushState(null, '', location.href);
      return false;
    }
    const isAllowed =
      !isFirstNavigation || this.shouldAllowArbitraryUrls || this._reloadEnabledUrls.includes(path);
    return isAllowed || this.router.parseUrl('/');
  }

  private belongsToCurrentStep(path: string): boolean {
    const { canAbortAtStart, pathOfCurrentStep, allowedPathsForCurrentStep } =
      this.routesSequenceService;
    if (canAbortAtStart || pathOfCurrentStep === undefined) return true;
    return [pathOfCurrentStep.toLowerCase(), ...allowedPathsForCurrentStep].some(
      (allowed) => allowed === path || allowed === `/${path}`,
    );
  }
}

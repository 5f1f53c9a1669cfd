import { ApplicationConfig, provideZonelessChangeDetection } from '@angular/core';
import {
  provideRouter,
  withHashLocation,
  withRouterConfig,
  withViewTransitions,
} from '@angular/router';
import { provideTranslations } from './core/language/translations';
import { routes } from './routes';
import { routeAnimations } from './screens/root/route-transitions';

export const appConfig: ApplicationConfig = {
  providers: [
    provideZonelessChangeDetection(),
    provideRouter(
      routes,
      withHashLocation(),
      withViewTransitions(routeAnimations),
      // A sequence may end on the address already shown, and waits for that navigation to succeed.
      withRouterConfig({ onSameUrlNavigation: 'reload' }),
    ),
    provideTranslations(),
  ],
};

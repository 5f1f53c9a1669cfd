import {
  ApplicationConfig,
  inject,
  provideAppInitializer,
  provideZonelessChangeDetection,
} from '@angular/core';
import {
  provideRouter,
  RouteReuseStrategy,
  withHashLocation,
  withRouterConfig,
} from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { provideTranslations } from './core/language/translations';
import { UserLocaleService } from './core/language/user-locale.service';
import { NOTIFICATION_STORE, STEP_SEQUENCE, USER_ACCOUNT, USER_SESSION } from './core/ports';
import { HalvernService } from './data/halvern.service';
import { LocalDatabaseService } from './data/local-database.service';
import { UserSessionService } from './data/user-session.service';
import { routes } from './routes';
import { ScreenReuse } from './screens/root/screen-reuse';
import { RoutesSequenceService } from './tasks/sequence/routes-sequence.service';

export const appConfig: ApplicationConfig = {
  providers: [
    provideZonelessChangeDetection(),
    provideRouter(
      routes,
      withHashLocation(),
      // A sequence may end on the address already shown, and waits for that navigation to succeed.
      withRouterConfig({ onSameUrlNavigation: 'reload' }),
    ),
    { provide: RouteReuseStrategy, useClass: ScreenReuse },
    provideTranslations(),
    // The page shows the app's symbol until there are words to show.
    provideAppInitializer(() =>
      inject(TranslateService).use(inject(UserLocaleService).localeIdentifier),
    ),
    { provide: USER_SESSION, useExisting: UserSessionService },
    { provide: USER_ACCOUNT, useExisting: HalvernService },
    { provide: NOTIFICATION_STORE, useExisting: LocalDatabaseService },
    { provide: STEP_SEQUENCE, useExisting: RoutesSequenceService },
  ],
};

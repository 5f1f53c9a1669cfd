import { bootstrapApplication } from '@angular/platform-browser';
import { appConfig } from './app.config';
import { AppRootComponent } from './screens/root/app-root.component';

bootstrapApplication(AppRootComponent, appConfig).catch((error: unknown) => console.error(error));

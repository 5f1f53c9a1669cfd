import { bootstrapApplication } from '@angular/platform-browser';
import { appConfig } from './app.config';
import { startTrialDevice } from './core/device/trial-device';
import { AppRootComponent } from './screens/root/app-root.component';

startTrialDevice()
  .then(() => bootstrapApplication(AppRootComponent, appConfig))
  .catch((error: unknown) => {
    console.error(error);
    document.getElementById('notStarted')?.removeAttribute('hidden');
  });

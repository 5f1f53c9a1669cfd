import { InjectionToken } from '@angular/core';
import { DeploymentSettings } from '../../settings/deployment-settings';
import { deploymentSettings } from '../../settings/development';

export interface Settings extends DeploymentSettings {
  /** Version of the task archives on the download server. */
  readonly omnibusVersion: string;
  readonly taskDurationInSeconds: number;
  readonly minimumRegistrationAge: number;
}

export const SETTINGS = new InjectionToken<Settings>('settings', {
  providedIn: 'root',
  factory: () => ({
    ...deploymentSettings,
    omnibusVersion: 'v1.3.18',
    taskDurationInSeconds: 240,
    minimumRegistrationAge: 18,
  }),
});

/** Switches that a second web view takes over from its parent page. */
export const appSwitches = {
  isShortTrainingTaskDurationEnabled: false,
  isTutorialOfferForced: false,
};

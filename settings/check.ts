import type { DeploymentSettings } from './deployment-settings';

const guardedAddresses = [
  'brandApiBaseUrl',
  'scoringServerBaseUrl',
  'taskDownloadBaseUrl',
  'storefrontBaseUrl',
  'cloudLogUrl',
  'audiencePixelUrl',
] as const;

/**
 * What is wrong with the settings of a production build, in sentences; none when all is well.
 * Passwords travel to these addresses, and scripts from one of them run inside the app.
 */
export function checkProductionSettings(settings: DeploymentSettings): string[] {
  const { analyticsWebSettings, production } = settings;
  const addresses = {
    ...Object.fromEntries(guardedAddresses.map((name) => [name, settings[name]])),
    ...analyticsWebSettings,
  };
  const unsafe = Object.entries(addresses)
    .filter(([, address]) => !address?.startsWith('https://'))
    .map(([name, address]) => `${name} must begin with "https://", not "${address}".`);
  return production ? unsafe : ['production must be true.', ...unsafe];
}

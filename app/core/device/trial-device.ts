import { deploymentSettings } from '../../../settings/development';
import { NativeBridge } from './native-bridge';

/**
 * Lets a development build run in a browser as it runs on a phone: "?device=ios" or "?device=android"
 * before the "#" of the address. Wait for it before the app starts, which asks at once what it runs on.
 */
export async function startTrialDevice(): Promise<void> {
  const platformId = new URLSearchParams(location.search).get('device');
  if (deploymentSettings.production || window.nativeBridge) return;
  if (platformId !== 'ios' && platformId !== 'android') return;

  const { trialBridge } = await import('./trial-bridge');
  window.nativeBridge = trialBridge(platformId) satisfies NativeBridge;
}

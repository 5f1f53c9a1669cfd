import { deploymentSettings } from '../../../settings/development';
import { NativeBridge } from './native-bridge';

/**
 * Lets a development build run in a browser as it runs on a phone: "?device=ios" or "?device=android"
 * before the "#" of the address. With "&secondWebView" games run in a web view of their own, as on iOS.
 * Wait for it before the app starts, which asks at once what it runs on.
 */
export async function startTrialDevice(): Promise<void> {
  const wishes = new URLSearchParams(location.search);
  const platformId = wishes.get('device');
  if (deploymentSettings.production || window.nativeBridge) return;
  if (platformId !== 'ios' && platformId !== 'android') return;

  const { trialBridge } = await import('./trial-bridge');
  window.nativeBridge = trialBridge(platformId, wishes.has('secondWebView')) satisfies NativeBridge;
}

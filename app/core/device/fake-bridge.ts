import { deploymentSettings } from '../../../settings/development';
import type { NativeBridge } from './native-bridge';
import { webAnalytics } from './web-analytics';

const { analyticsWebSettings } = deploymentSettings;

/** Stands in for the native shell in browsers: no plugin but analytics. */
export const fakeBridge: NativeBridge = {
  isFake: true,
  platformId: 'browser',
  ready: Promise.resolve(),
  on: () => undefined,
  analytics: analyticsWebSettings && webAnalytics(analyticsWebSettings),
};

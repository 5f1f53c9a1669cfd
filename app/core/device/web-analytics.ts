import { AnalyticsWebSettings } from '../../../settings/deployment-settings';
import { AnalyticsPlugin } from './native-bridge';

const inTime = () => AbortSignal.timeout(10_000);

/** What the native analytics plugin does on a device, for browsers: over two plain requests. */
export function webAnalytics(settings: AnalyticsWebSettings): AnalyticsPlugin {
  let defaults: Record<string, string> = {};
  let remote: Record<string, string> = {};

  return {
    async logEvent(name, parameters) {
      // Text as body goes to another host without a question beforehand.
      const body = JSON.stringify({ name, parameters });
      await fetch(settings.eventsUrl, { method: 'POST', body, signal: inTime() });
    },
    async setDefaults(values) {
      defaults = values;
    },
    async fetchAndActivate() {
      const response = await fetch(settings.remoteConfigUrl, { signal: inTime() });
      if (!response.ok) throw new Error(`Remote values: status ${response.status}`);
      remote = await response.json();
    },
    async value(key) {
      return remote[key] ?? defaults[key];
    },
  };
}

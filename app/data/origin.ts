import { DevicePlatform } from '../core/model/device-platform';

interface DeviceKind {
  isAndroid: boolean;
  isiOS: boolean;
}

export function platformOf({ isAndroid, isiOS }: DeviceKind): DevicePlatform {
  if (isAndroid) return DevicePlatform.android;
  return isiOS ? DevicePlatform.ios : DevicePlatform.web;
}

/** The servers' word for where an account or a result comes from. */
export function originOf(platform: DevicePlatform): 'ANDROID' | 'IPHONE' | 'PC' {
  if (platform === DevicePlatform.android) return 'ANDROID';
  return platform === DevicePlatform.ios ? 'IPHONE' : 'PC';
}

/** Where an account comes from. */
export enum DevicePlatform {
  android,
  ios,
  web,
}

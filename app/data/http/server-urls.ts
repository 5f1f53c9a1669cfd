interface ServerSettings {
  /** Host addresses without a path. */
  brandApiBaseUrl: string;
  scoringServerBaseUrl: string;
}

export function userApiUrl({ brandApiBaseUrl }: ServerSettings, path: string): string {
  return `${brandApiBaseUrl}/solvaro-shopify-api/${path}`;
}

export function scoringServerUrl({ scoringServerBaseUrl }: ServerSettings, path: string): string {
  return `${scoringServerBaseUrl}/KVRRestService${path}`;
}

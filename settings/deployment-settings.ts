/** What each deployment sets for itself: addresses, keys and the vendors' set-up records. */
export interface DeploymentSettings {
  readonly production: boolean;
  /** Host of the user-account API, without a path. */
  readonly brandApiBaseUrl: string;
  readonly scoringServerBaseUrl: string;
  /** AES key of the session-id tokens: 32 bytes in Base64. */
  readonly scoringServerTokenKey: string;
  /** Host of the archives with tasks and relaxation media, without a path. */
  readonly taskDownloadBaseUrl: string;
  /** The shop's address with the path "/api/graphql". */
  readonly storefrontBaseUrl: string;
  readonly storefrontAccessToken: string;
  /** Store links are written in lower case, since the welcome screen lowers them whole. */
  readonly appStoreAppUrl: string;
  readonly googlePlayAppUrl: string;
  readonly appStoreLinkPrefix: string;
  readonly appStoreWebPrefix: string;
  readonly googlePlayWebPrefix: string;
  readonly readMoreUrl: string;
  readonly customerCareAddress: string;
  readonly helpCenterUrl: string;
  readonly shopPageUrls: Readonly<Record<ShopPage, string>>;
  readonly cloudLogUrl: string;
  readonly cloudLogToken: string;
  readonly audiencePixelUrl: string;
  /** Absent: the app runs without the analytics platform. */
  readonly analyticsWebSettings?: AnalyticsWebSettings;
  readonly chatSettings?: Readonly<Record<string, string>>;
}

/** Where browsers send their events and ask for remote values: a JSON table from key to text. */
export interface AnalyticsWebSettings {
  readonly eventsUrl: string;
  readonly remoteConfigUrl: string;
}

/** The product pages, by the button of the shop that opens them. */
export type ShopPage =
  | 'buyNoctaAtKestrow_60pills'
  | 'buyNormalAtKestrow_30pills'
  | 'buyFortixAtKestrow_30pills'
  | 'buyVaroGummiesAtKestrow'
  | 'buyDeTessinAtKestrow'
  | 'buyBrainVaroLumioKestrow';

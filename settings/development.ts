import { DeploymentSettings } from './deployment-settings';
import { cloudLogToken, scoringServerTokenKey, storefrontAccessToken } from './development-keys';

// The local services answer on the page's own address, whichever name it was opened by.
const here = globalThis.location?.origin ?? 'http://127.0.0.1:8080';

export const deploymentSettings: DeploymentSettings = {
  production: false,
  brandApiBaseUrl: here,
  scoringServerBaseUrl: here,
  scoringServerTokenKey,
  taskDownloadBaseUrl: here,
  storefrontBaseUrl: `${here}/api/graphql`,
  storefrontAccessToken,
  appStoreAppUrl: 'itms-apps://apps.example.com/app/mindyard',
  googlePlayAppUrl: 'market://details?id=com.example.mindyard',
  appStoreLinkPrefix: 'itms-apps://',
  appStoreWebPrefix: 'https://',
  googlePlayWebPrefix: 'https://play.example.com/store/apps/details?',
  readMoreUrl: 'https://www.example.com/science',
  customerCareAddress: 'care@example.com',
  helpCenterUrl: 'https://www.example.com/help',
  shopPageUrls: {
    buyNormalAtKestrow_30pills: 'https://www.example.com/shop/bravel',
    buyFortixAtKestrow_30pills: 'https://www.example.com/shop/varo',
    buyVaroGummiesAtKestrow: 'https://www.example.com/shop/varo-gummies',
    buyDeTessinAtKestrow: 'https://www.example.com/shop/tessin',
    buyBrainVaroLumioKestrow: 'https://www.example.com/shop/brain-lumio',
    buyNoctaAtKestrow_60pills: 'https://www.example.com/shop/nocta',
  },
  cloudLogUrl: `${here}/log`,
  cloudLogToken,
  audiencePixelUrl: `${here}/pixel`,
  analyticsWebSettings: {
    eventsUrl: `${here}/analytics`,
    remoteConfigUrl: `${here}/remote-config`,
  },
};

import type { DeploymentSettings } from './deployment-settings';

// Copy this file to production.ts, which stays out of the repository, and fill in your own values.

const brand = 'https://www.example.com';

export const deploymentSettings: DeploymentSettings = {
  production: true,
  brandApiBaseUrl: 'https://api.example.com',
  scoringServerBaseUrl: 'https://scores.example.com',
  scoringServerTokenKey: 'AAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAA=',
  taskDownloadBaseUrl: 'https://tasks.example.com',
  storefrontBaseUrl: 'https://shop.example.com/api/graphql',
  storefrontAccessToken: '00000000000000000000000000000000',
  appStoreAppUrl: 'itms-apps://apps.example.com/app/mindyard',
  googlePlayAppUrl: 'market://details?id=com.example.mindyard',
  appStoreLinkPrefix: 'itms-apps://',
  appStoreWebPrefix: 'https://',
  googlePlayWebPrefix: 'https://play.example.com/store/apps/details?',
  readMoreUrl: `${brand}/science`,
  customerCareAddress: 'care@example.com',
  helpCenterUrl: `${brand}/help`,
  shopPageUrls: {
    buyNormalAtKestrow_30pills: `${brand}/shop/bravel`,
    buyFortixAtKestrow_30pills: `${brand}/shop/varo`,
    buyVaroGummiesAtKestrow: `${brand}/shop/varo-gummies`,
    buyDeTessinAtKestrow: `${brand}/shop/tessin`,
    buyBrainVaroLumioKestrow: `${brand}/shop/brain-lumio`,
    buyNoctaAtKestrow_60pills: `${brand}/shop/nocta`,
  },
  cloudLogUrl: 'https://log.example.com/log',
  cloudLogToken: 'cloud-log-token',
  audiencePixelUrl: 'https://audience.example.com/pixel',
  analyticsWebSettings: {
    eventsUrl: 'https://analytics.example.com/analytics',
    remoteConfigUrl: 'https://analytics.example.com/remote-config',
  },
  chatSettings: {},
};

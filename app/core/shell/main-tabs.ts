/** The five main tabs, for the menu bar of large screens and the tab bar of phones. */
export const mainTabs = [
  {
    path: 'home',
    label: 'MENU_HOME',
    icon: 'house',
    clickName: 'clickMenuHome',
    accountClickName: 'homeGoAccount',
  },
  {
    path: 'gym',
    label: 'MENU_GYM',
    icon: 'barbell',
    clickName: 'clickMenuGym',
    accountClickName: 'gymGoAccount',
  },
  {
    path: 'spa',
    label: 'MENU_SPA',
    icon: 'flower-lotus',
    clickName: 'clickMenuSpa',
    accountClickName: 'spaGoAccount',
  },
  {
    path: 'user-profile',
    label: 'MENU_STATS',
    icon: 'chart-line-up',
    clickName: 'clickMenuProfile',
    accountClickName: 'profileGoAccount',
  },
  {
    path: 'solvaro-shop',
    label: 'MENU_SHOP',
    icon: 'storefront',
    clickName: 'clickMenuShop',
    accountClickName: 'shopGoAccount',
  },
] as const;

export type MainTab = (typeof mainTabs)[number];

/** The tab that an address belongs to; query values may name another tab to go back to. */
export function tabOfAddress(address: string): MainTab | undefined {
  const [path] = address.split('?');
  return mainTabs.find((tab) => path.includes(tab.path));
}

import type { ShopPage } from '../../../settings/deployment-settings';
import { AnalyticsService } from '../../core/analytics.service';
import { RemoteConfigService } from '../../core/remote-config.service';

export interface Product {
  readonly title: string;
  readonly isNew?: boolean;
  readonly picture: string;
  readonly price: `shop${string}Price` & keyof RemoteConfigService;
  /** The retailer's, for one size of the pack. */
  readonly page: ShopPage;
  readonly log: `logShop${string}Kestrow${string}` & keyof AnalyticsService;
}

/** By the names of their elements. Names of products are the same in all languages. */
export const products: Readonly<Record<string, Product>> = {
  'qrv-solvaro-nocta-card': {
    title: 'Nocta Capsules',
    isNew: true,
    picture: 'nocta-capsules',
    price: 'shopNoctaPrice',
    page: 'buyNoctaAtKestrow_60pills',
    log: 'logShopNocta60PillsAtKestrow',
  },
  'qrv-solvaro-bravel-card': {
    title: 'Bravel Capsules',
    picture: 'bravel-capsules',
    price: 'shopBravelPrice',
    page: 'buyNormalAtKestrow_30pills',
    log: 'logShopBravelKestrow7',
  },
  'qrv-solvaro-varo-card': {
    title: 'Varo Capsules',
    picture: 'varo-capsules',
    price: 'shopVaroPrice',
    page: 'buyFortixAtKestrow_30pills',
    log: 'logShopVaroKestrow7',
  },
  'qrv-solvaro-varo-gummies': {
    title: 'Varo Strawberry Gummies',
    picture: 'varo-gummies',
    price: 'shopVaroGummiesPrice',
    page: 'buyVaroGummiesAtKestrow',
    log: 'logShopVaroGummiesKestrow',
  },
  'qrv-solvaro-tessin-card': {
    title: 'Tessin Capsules',
    picture: 'tessin-capsules',
    price: 'shopTessinPrice',
    page: 'buyDeTessinAtKestrow',
    log: 'logShopDeTessinKestrow',
  },
  'qrv-solvaro-brain-lumio': {
    title: 'Brain + Lumio Capsules',
    picture: 'brain-lumio-capsules',
    price: 'shopBrainLumioPrice',
    page: 'buyBrainVaroLumioKestrow',
    log: 'logShopBrainVaroLumioKestrow',
  },
};

/*
 * Serves feature keys, a question switch and shop prices from the native analytics plugin, with
 * built-in defaults behind them. On creation, start polls for the plugin, sets off the loading of
 * translated prices, hands over the defaults and reads the values into a signal. The getters
 * answer from that signal without waiting, or from the defaults until a first read succeeds. A
 * refresh fetches again and replaces the whole set. A failed read is logged and leaves the earlier
 * values in place.
 */
import { inject, Injectable, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { CloudLogService } from './cloud-log.service';
import { AnalyticsPlugin, nativeBridge } from './device/native-bridge';
import { pollUntil } from './polling';
import { withTimeLimit } from './time-limit';

/**
 * These keys also define RemoteKey and the list that is read from the platform, so a new entry
 * here is read without further changes. A price needs an entry in priceTexts as well to get its
 * default.
 */
const presets = {
  FeaturedTaskKey: 'CANDY_FACTORY',
  FeaturedTrainingSession: 'SOLVARO_REASONING_TRAINING',
  FeaturedSpaSection: 'SOUNDSCAPES',
  shouldAskBusinessQuestion1: 'FALSE',
  // The prices follow with the translations.
  ShopBravelPrice: '',
  ShopVaroPrice: '',
  ShopVaroGummiesPrice: '',
  ShopTessinPrice: '',
  ShopBrainLumioPrice: '',
  ShopNoctaPrice: '',
};

type RemoteKey = keyof typeof presets;
type RemoteValues = Record<RemoteKey, string>;

const remoteKeys = Object.keys(presets) as RemoteKey[];

/**
 * The translation key whose text becomes the default of each price.
 */
const priceTexts: Partial<Record<RemoteKey, string>> = {
  ShopBravelPrice: 'SHOP_BRAVEL_PRICE',
  ShopVaroPrice: 'SHOP_VARO_PRICE',
  ShopVaroGummiesPrice: 'SHOP_VARO_GUMMIES_PRICE',
  ShopTessinPrice: 'SHOP_TESSIN_PRICE',
  ShopBrainLumioPrice: 'SHOP_BRAIN_LUMIO_PRICE',
  ShopNoctaPrice: 'SHOP_NOCTA_PRICE',
};

/**
 * Covers a whole read, the preparation and all values together, not each single call.
 */
const answerLimitMs = 10_000;

/** Values that can be changed from afar while the app is in use, over presets of its own. */
@Injectable({ providedIn: 'root' })
export class RemoteConfigService {
  private readonly cloudLog = inject(CloudLogService);
  private readonly translateService = inject(TranslateService);

  private readonly defaults = signal<RemoteValues>(presets);
  /** As last read from the platform, which answers too late for the getters. */
  private readonly values = signal<RemoteValues | undefined>(undefined);
  /**
   * Stays undefined until the first read has ended, whether it succeeded or not; until then
   * refresh does nothing.
   */
  private platform?: AnalyticsPlugin;
  private refreshing?: Promise<void>;

  /** Resolves once the values are there, or won't come. */
  readonly isReady: Promise<void> = this.start();

  get featuredTaskKey(): string {
    return this.valueOf('FeaturedTaskKey').toUpperCase();
  }

  get defaultFeaturedTaskKey(): string {
    return this.defaults().FeaturedTaskKey;
  }

  get featuredTrainingSessionKey(): string {
    return this.valueOf('FeaturedTrainingSession').toUpperCase();
  }

  get defaultFeaturedTrainingSessionKey(): string {
    return this.defaults().FeaturedTrainingSession;
  }

  get featuredSpaSectionKey(): string {
    return this.valueOf('FeaturedSpaSection').toUpperCase();
  }

  get defaultFeaturedSpaSectionKey(): string {
    return this.defaults().FeaturedSpaSection;
  }

  get shouldAskBusinessQuestion1(): boolean {
    // Upper and lower case don't matter, and anything other than "true" counts as no, an empty
    // text included.
    return this.valueOf('shouldAskBusinessQuestion1').toUpperCase() === 'TRUE';
  }

  get shopBravelPrice(): string {
    return this.valueOf('ShopBravelPrice');
  }

  get defaultShopBravelPrice(): string {
    return this.defaults().ShopBravelPrice;
  }

  get shopVaroPrice(): string {
    return this.valueOf('ShopVaroPrice');
  }

  get defaultShopVaroPrice(): string {
    return this.defaults().ShopVaroPrice;
  }

  get shopVaroGummiesPrice(): string {
    return this.valueOf('ShopVaroGummiesPrice');
  }

  get defaultShopVaroGummiesPrice(): string {
    return this.defaults().ShopVaroGummiesPrice;
  }

  get shopTessinPrice(): string {
    return this.valueOf('ShopTessinPrice');
  }

  get defaultShopTessinPrice(): string {
    return this.defaults().ShopTessinPrice;
  }

  get shopBrainLumioPrice(): string {
    return this.valueOf('ShopBrainLumioPrice');
  }

  get defaultShopBrainLumioPrice(): string {
    return this.defaults().ShopBrainLumioPrice;
  }

  get shopNoctaPrice(): string {
    return this.valueOf('ShopNoctaPrice');
  }

  get defaultShopNoctaPrice(): string {
    return this.defaults().ShopNoctaPrice;
  }

  /** Always resolves: a screen may wait for it behind an overlay. */
  refresh(): Promise<void> {
    const { platform } = this;
    if (!platform) return Promise.resolve();

    // Calls during a refresh share its promise, so the platform fetches once. Clearing the field
    // at the end lets the next call fetch anew. The promise doesn't reject for a failed fetch,
    // because read catches and logs it.
    this.refreshing ??= this.read(platform, () => platform.fetchAndActivate()).finally(() => {
      this.refreshing = undefined;
    });
    return this.refreshing;
  }

  /** The texts may arrive after the first screens. */
  async setupDefaultShopPrices(): Promise<void> {
    const translate = (key: string): string => this.translateService.instant(key);
    // `instant` returns the key itself while its translation is missing. One price is looked up on
    // behalf of them all.
    const isLoaded = () => translate('SHOP_BRAVEL_PRICE') !== 'SHOP_BRAVEL_PRICE';
    if (!(await pollUntil(isLoaded, 50, 60_000))) return;

    const prices = Object.entries(priceTexts).map(([key, text]) => [key, translate(text)]);
    // Sets a new object instead of changing the old one: the signal then notifies its readers, and
    // the `presets` constant stays as it is.
    this.defaults.update((defaults) => ({ ...defaults, ...Object.fromEntries(prices) }));
  }

  private async start(): Promise<void> {
    const hasPlatform = await pollUntil(() => nativeBridge().analytics !== undefined, 100, 5000);
    // Not awaited, because the texts may take up to a minute and isReady must not wait for them.
    // It runs before the check below since the prices are needed without a platform too.
    void this.setupDefaultShopPrices();
    if (!hasPlatform) {
      this.cloudLog.logError('Firebase initialization timeout!');
      return;
    }
    // The platform needs a moment after it has appeared.
    await new Promise((resolve) => setTimeout(resolve, 500));
    const platform = nativeBridge().analytics!;
    // The defaults are read when the function runs, after the pause, so prices translated in the
    // meantime are handed over with them.
    await this.read(platform, () => platform.setDefaults(this.defaults()));
    // Set last, so that no refresh can overlap with the first read.
    this.platform = platform;
  }

  private async read(platform: AnalyticsPlugin, prepare: () => Promise<void>): Promise<void> {
    // The caller decides on the preparation: the first read sets the defaults, a refresh fetches.
    // It has to finish before the values are read, or they would be the old ones.
    const readAll = async () => {
      await prepare();
      // The console takes any JSON for a value, the screens want texts.
      const textOf = async (key: RemoteKey) => String((await platform.value(key)) ?? '');
      // The values are read side by side; if one of them fails, the whole read fails.
      return Promise.all(remoteKeys.map(async (key) => [key, await textOf(key)]));
    };
    try {
      // Replaces all values in one step, so the getters never mix old and new ones. After an error
      // or the time limit, `set` isn't reached.
      this.values.set(Object.fromEntries(await withTimeLimit(readAll(), answerLimitMs)));
    } catch (error) {
      this.cloudLog.logError(`Remote configuration could not be read: ${error}`);
    }
  }

  private valueOf(key: RemoteKey): string {
    // The choice is made for the whole set, not for each key: after a successful read an empty
    // text is returned as it is, even where a default exists.
    return (this.values() ?? this.defaults())[key];
  }
}

/*
 * Shows a carousel of sound items and plays the selected one. loadItems asks which items have
 * their media, keeps those and selects the one from the address. Their small pictures then report
 * in through imageLoaded, and the last report hides the overlay and has the first sound made
 * ready. From then on swipes and taps go to ItemSounds, which loads, fades and pauses, and calls
 * back to log an access, hide the pause button or release the volume. Signals hold the state
 * shared with the template.
 */
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  signal,
  viewChildren,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MatSliderModule } from '@angular/material/slider';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { concat, map, of, Subject, switchMap, timer } from 'rxjs';
import { AnalyticsService } from '../../../core/analytics.service';
import { wakeSound } from '../../../core/device/sound-library';
import { MobileDeviceService } from '../../../core/device/mobile-device.service';
import { AssetPlace, AssetsSyncService } from '../../../tasks/installation/assets-sync.service';
import { sortedByText } from '../../cards/by-text';
import { ActivityOverlayComponent } from '../../../elements/activity-overlay.component';
import { CarouselComponent } from '../../shared/carousel.component';
import { IconComponent } from '../../../elements/icon.component';
import { SectionPageComponent } from '../section-page.component';
import { injectSpaPlace, listAbove } from '../spa-address';
import { mediaRequests, SpaItem } from '../spa-catalogue';
import { injectOrientation } from '../spa-media';
import { countTimeSpent } from '../time-spent';
import { ItemSounds } from './item-sounds';
import { PlayerVolume } from './player-volume';

/** How long the button in the middle stays once it has been called back. */
const buttonMs = 2500;
/** Who swipes on doesn't wait for the large pictures in between. */
const largePictureDelayMs = 200;

/** Plays soundscapes or the sounds of imagined places, each over its picture. */
@Component({
  selector: 'qrv-sound-player',
  imports: [
    ActivityOverlayComponent,
    CarouselComponent,
    IconComponent,
    MatSliderModule,
    SectionPageComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './sound-player.component.html',
  styleUrl: './sound-player.component.css',
  // Any tap brings back what a call has silenced.
  host: { '(click)': 'wakeSound()' },
})
export class SoundPlayerComponent {
  readonly items = signal<readonly SpaItem[]>([]);
  readonly selectedIndex = signal(0);
  readonly isPauseButtonHidden = signal(false);

  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly mobileDeviceService = inject(MobileDeviceService);
  private readonly assetsSyncService = inject(AssetsSyncService);

  protected readonly place = injectSpaPlace();
  protected readonly isSoundscape = this.place.sectionKey === 'SOUNDSCAPES';
  private readonly orientation = this.isSoundscape ? injectOrientation() : 'Landscape';
  protected readonly volume = new PlayerVolume(this.mobileDeviceService);
  protected readonly sounds = new ItemSounds({
    isEndless: this.isSoundscape,
    isStreamed: this.mobileDeviceService.isiOS,
    // Looked up when a sound is loaded, not when this field is set: media stays empty until
    // loadItems has its answer.
    addressOf: (key) => `${this.media[key].path}/Sound.mp3`,
    whenFirstPlayed: (key) => this.logAccess(key),
    whenHeard: () => this.isPauseButtonHidden.set(true),
    whenSilent: () => this.volume.release(),
  });

  private media: Record<string, AssetPlace> = {};
  private readonly loadedPictures = signal(0);
  /**
   * An empty list counts as loading too. With three items the overlay stays after two reports and
   * goes with the third.
   */
  readonly showActivityOverlay = computed(
    () => this.items().length === 0 || this.loadedPictures() < this.items().length,
  );
  private readonly swipes = new Subject<void>();
  /**
   * Each swipe gives false at once, and switchMap drops the timer of the one before. Swipes at 0
   * and 150 ms bring the large picture back at 350 ms.
   */
  protected readonly isHighResVisible = toSignal(
    this.swipes.pipe(
      switchMap(() => concat(of(false), timer(largePictureDelayMs).pipe(map(() => true)))),
    ),
    { initialValue: true },
  );
  protected readonly wakeSound = wakeSound;
  private readonly titles = viewChildren<ElementRef<HTMLElement>>('title');
  private buttonTimer?: ReturnType<typeof setTimeout>;

  constructor() {
    void this.mobileDeviceService.keepDeviceAwake();
    countTimeSpent(this.place.sectionKey, () => this.sounds.isPlaying());
    void this.loadItems();
    afterRenderEffect(() => {
      // Before the items are rendered there is no title at this index, and the effect does
      // nothing. Reading both signals makes it run again when either changes.
      const title = this.titles()[this.selectedIndex()]?.nativeElement;
      title?.scrollIntoView({ block: 'nearest', inline: 'nearest' });
    });
    this.destroyRef.onDestroy(() => {
      void this.mobileDeviceService.letDeviceSleep();
      clearTimeout(this.buttonTimer);
      this.volume.stopListening();
      // A playing sound fades out for a moment after the component has gone; only then does
      // whenSilent release the volume.
      this.sounds.end();
    });
  }

  selectItem(index: number): void {
    this.selectedIndex.set(index);
    // A key that is already chosen is ignored there, so selecting the same item again doesn't
    // restart its sound.
    this.sounds.choose(this.items()[index].key);
  }

  protected contentCarouselIndexHasChanged(index: number): void {
    // Comes with swipes only: the selection made in loadItems shows its large picture without the
    // delay.
    this.swipes.next();
    this.selectItem(index);
  }

  /** Counts the small pictures, also those that failed. With the last one the player is ready. */
  protected imageLoaded(): void {
    this.loadedPictures.update((count) => count + 1);
    // Until the last picture has reported, no sound is loaded. The item selected by then counts,
    // which may differ from the one in the address.
    if (!this.showActivityOverlay()) this.sounds.choose(this.items()[this.selectedIndex()].key);
  }

  /** The first tap on a button that has faded only brings it back. */
  protected toggleAudio(button: HTMLElement): void {
    const isPlaying = this.sounds.isPlaying();
    const { key } = this.items()[this.selectedIndex()];
    this.analyticsService.logClickWithName(`${isPlaying ? 'pause' : 'play'}_${key}`);
    // Asks for the computed opacity because it holds the value on the screen: a button still
    // fading isn't at 0 yet, and a tap on it pauses.
    if (isPlaying && getComputedStyle(button).opacity === '0') this.showPauseButton();
    else this.sounds.toggle();
  }

  protected showPauseButton(): void {
    // A tap while the button is visible doesn't prolong its stay.
    if (!this.isPauseButtonHidden()) return;
    this.isPauseButtonHidden.set(false);
    // whenHeard can hide the button before the timer has run out. Shown at 0, hidden at 1000 and
    // shown again at 2000 ms, it would vanish at 2500 by the old timer, after half a second.
    clearTimeout(this.buttonTimer);
    this.buttonTimer = setTimeout(() => this.isPauseButtonHidden.set(true), buttonMs);
  }

  protected mediaOf({ key }: SpaItem, ending: string): string {
    return `${this.media[key].path}/${this.orientation}${ending}`;
  }

  private async loadItems(): Promise<void> {
    const { sectionKey, items, item } = this.place;
    this.media = await this.assetsSyncService.areAssetsAvailable(mediaRequests(items, sectionKey));
    // The answer may come after the user has left; without this check a missing item would still
    // navigate away from the next screen.
    if (this.destroyRef.destroyed) return;

    const available = items.filter(({ key }) => this.media[key].isAvailable);
    // Soundscapes keep the order of the place's items, while the other section is sorted by its
    // keys.
    const shown = this.isSoundscape ? available : sortedByText(available, ({ key }) => key);
    const index = shown.indexOf(item!);
    // The address names no item, or one whose media isn't available: the list above takes over,
    // and items stays empty.
    if (index < 0) {
      await this.router.navigateByUrl(listAbove(this.route.snapshot, this.router));
      return;
    }
    // Set together with items, without a wait in between, so the list first appears with the right
    // item selected.
    this.selectedIndex.set(index);
    this.items.set(shown);
  }

  private logAccess(itemKey: string): void {
    const { sectionKey, group } = this.place;
    // An item inside a group is logged under both names, as in SOUNDSCAPES_ followed by the group.
    this.analyticsService.logSpaItemAccessed({
      sectionKey: group ? `${sectionKey}_${group}` : sectionKey,
      itemKey,
    });
  }
}

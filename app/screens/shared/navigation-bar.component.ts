import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  Injector,
  Input,
  OnDestroy,
  afterNextRender,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { Params, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../elements/icon.component';
import { TitleMuting } from './title-muting';

export enum NavigationBarStyle {
  light = 0,
  dark = 1,
}

/**
 * Bar with the way back and the screen's title, which shows once the large title has scrolled away.
 * What a screen places inside the element stands at the right.
 */
@Component({
  selector: 'qrv-navigation-bar',
  imports: [IconComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './navigation-bar.component.html',
  styleUrl: './navigation-bar.component.css',
})
export class NavigationBarComponent implements OnDestroy {
  readonly isVisible = input(true);
  readonly destinationLink = input<readonly unknown[]>();
  readonly queryParams = input({}, { transform: (values?: Params) => values ?? {} });
  readonly style = input(NavigationBarStyle.light);
  /** "" leaves the arrow alone. */
  readonly backButtonText = input('BACK', { transform: (text?: string) => text ?? 'BACK' });
  readonly title = input<string>();
  readonly goBack = output<void>();

  height = 50;

  private readonly router = inject(Router);
  private readonly injector = inject(Injector);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly titleMuting = signal<TitleMuting | undefined>(undefined);

  readonly barClass = computed(() => {
    const muting = this.titleMuting();
    return (
      (this.style() === NavigationBarStyle.dark ? 'navigationBarDark ' : 'navigationBarLight ') +
      (muting?.hasScrolled() ? 'navBarIosTra ' : '') +
      (muting && !muting.isMuted() ? 'unmuteTitle ' : '')
    );
  });

  /** The screen's area that scrolls. */
  @Input() set scrollable(area: HTMLElement | undefined) {
    if (!area) return;
    afterNextRender(
      () => {
        this.height = this.element.offsetHeight || this.height;
        this.titleMuting()?.stop();
        this.titleMuting.set(new TitleMuting(area, this.height));
      },
      { injector: this.injector },
    );
  }

  ngOnDestroy(): void {
    this.titleMuting()?.stop();
  }

  navigateToDestination(): void {
    const destination = this.destinationLink();
    if (typeof destination?.[0] === 'string') {
      void this.router.navigate([...destination], { queryParams: this.queryParams() });
    } else {
      this.goBack.emit();
    }
  }
}

import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  Injector,
  OnDestroy,
  afterNextRender,
  inject,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { SafeHtml } from '@angular/platform-browser';
import { TranslatePipe } from '@ngx-translate/core';
import { fromEvent } from 'rxjs';
import { TranslateMarkupPipe } from '../../core/language/translate-markup.pipe';
import { IconComponent } from '../../elements/icon.component';

type Values = Record<string, unknown>;

const usualDurationMs = 3000;

const messageType = {
  alert: 'errorMessageTypeAlert',
  info: 'errorMessageTypeInfo',
};

/**
 * Banner that a screen places above its form and speaks through. It goes by itself, and moves nothing:
 * it lies over the text above the form or, when it stays for longer, at the foot of the window.
 */
@Component({
  selector: 'qrv-error-message',
  imports: [IconComponent, TranslateMarkupPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <!-- Another message is another element, so that it comes in anew. -->
    @for (title of isMessageVisible() ? [title()] : []; track title) {
      <div
        [class]="'yard-banner ' + messageClass()"
        [class.yard-banner--lasting]="isLasting()"
        (animationend)="keepFieldInSight()"
      >
        @if (!isLasting()) {
          <qrv-icon
            [name]="messageClass() === messageType.alert ? 'warning-circle-fill' : 'info-fill'"
            [size]="26"
          />
        }
        <div>
          @if (title) {
            <strong>{{ title | translate: titleParams() }}</strong>
          }
          @if (htmlDescription(); as markup) {
            <div [innerHTML]="markup"></div>
          } @else if (description()) {
            <div [innerHTML]="description() | translateMarkup: descriptionParams()"></div>
          }
        </div>
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .yard-banner {
      position: fixed;
      z-index: 5;
      top: max(var(--above-form), var(--yard-2) + var(--safe-top));
      max-width: 440px;
      margin-top: var(--yard-1);
      box-shadow: var(--yard-e2);
      animation: banner-in max(var(--yard-mid), 1ms) var(--yard-out);
    }
    .yard-banner--lasting {
      top: auto;
      bottom: calc(var(--yard-2) + max(var(--below-window), var(--safe-bottom)));
      max-height: min(50dvh, 18rem);
      overflow: auto;
      font-size: 0.9375rem;
      line-height: 1.25rem;
    }
    /* Leaving a field may bring a message: the press that did so still goes to what it was meant for. */
    :host-context(html:active) .yard-banner {
      animation-play-state: paused;
    }
    @keyframes banner-in {
      from {
        opacity: 0;
        transform: translateY(12px);
        visibility: hidden;
      }
    }
  `,
  host: { 'aria-live': 'assertive', 'aria-atomic': 'true' },
})
export class ErrorMessageComponent implements OnDestroy {
  readonly isMessageVisible = signal(false);
  readonly isLasting = signal(false);
  readonly messageClass = signal('');
  readonly title = signal('');
  readonly description = signal('');
  readonly htmlDescription = signal<SafeHtml | undefined>(undefined);
  readonly titleParams = signal<Values>({});
  readonly descriptionParams = signal<Values>({});

  protected readonly messageType = messageType;

  private readonly injector = inject(Injector);
  private readonly destroyRef = inject(DestroyRef);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private hideTimer = 0;

  constructor() {
    // As when a phone's keyboard comes or goes.
    fromEvent(visualViewport!, 'resize')
      .pipe(takeUntilDestroyed())
      .subscribe(() => {
        this.place();
        this.keepFieldInSight();
      });
  }

  ngOnDestroy(): void {
    clearTimeout(this.hideTimer);
  }

  showAlertMessage(
    title: string,
    description: string | SafeHtml,
    titleParams?: Values,
    descriptionParams?: Values,
    durationMs?: number,
  ): void {
    this.showMessage('alert', title, description, titleParams, descriptionParams, durationMs);
  }

  showInfoMessage(
    title: string,
    description: string | SafeHtml,
    titleParams?: Values,
    descriptionParams?: Values,
    durationMs?: number,
  ): void {
    this.showMessage('info', title, description, titleParams, descriptionParams, durationMs);
  }

  /** `title` is a translation key, `description` one too or trusted markup. */
  showMessage(
    kind: keyof typeof messageType,
    title: string,
    description: string | SafeHtml,
    titleParams: Values = {},
    descriptionParams: Values = {},
    durationMs = usualDurationMs,
  ): void {
    // An answer may arrive after the user has left the screen.
    if (this.destroyRef.destroyed) return;

    clearTimeout(this.hideTimer);
    const isKey = typeof description === 'string';
    this.isMessageVisible.set(true);
    this.isLasting.set(durationMs > usualDurationMs);
    this.messageClass.set(messageType[kind]);
    this.title.set(title);
    this.description.set(isKey ? description : '');
    this.htmlDescription.set(isKey ? undefined : description);
    this.titleParams.set(titleParams);
    this.descriptionParams.set(descriptionParams);
    this.hideTimer = window.setTimeout(() => this.hide(), durationMs);
    afterNextRender(() => this.place(), { injector: this.injector });
  }

  hide(): void {
    clearTimeout(this.hideTimer);
    this.hideTimer = 0;
    this.isMessageVisible.set(false);
    this.messageClass.set('');
    this.title.set('');
    this.description.set('');
    this.htmlDescription.set(undefined);
  }

  /** It may have been where a lasting banner is now. */
  protected keepFieldInSight(): void {
    if (this.isLasting()) document.activeElement?.scrollIntoView({ block: 'nearest' });
  }

  private place(): void {
    const banner = this.element.firstElementChild as HTMLElement | null;
    if (!banner) return;

    const { width, bottom } = this.element.getBoundingClientRect();
    const { offsetTop, height } = visualViewport!;
    banner.style.width = `${width}px`;
    banner.style.setProperty('--above-form', `${bottom - banner.offsetHeight}px`);
    banner.style.setProperty('--below-window', `${innerHeight - offsetTop - height}px`);
  }
}

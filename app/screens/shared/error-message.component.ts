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
import { SafeHtml } from '@angular/platform-browser';
import { TranslatePipe } from '@ngx-translate/core';
import { TranslateMarkupPipe } from '../../core/language/translate-markup.pipe';
import { IconComponent } from './icon.component';

type Values = Record<string, unknown>;

const messageType = {
  alert: 'errorMessageTypeAlert',
  info: 'errorMessageTypeInfo',
};

/** Banner that a screen places above its form and speaks through. It goes by itself. */
@Component({
  selector: 'qrv-error-message',
  imports: [IconComponent, TranslateMarkupPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (isMessageVisible()) {
      <div [class]="'yard-banner ' + messageClass()">
        <qrv-icon
          [name]="messageClass() === messageType.alert ? 'warning-circle-fill' : 'info-fill'"
          [size]="26"
        />
        <div>
          @if (title()) {
            <strong>{{ title() | translate: titleParams() }}</strong>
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
      scroll-margin: var(--yard-4);
      /* When it goes, the fields below stay where they are. */
      overflow-anchor: none;
    }
    .yard-banner {
      animation: banner-in var(--yard-mid) var(--yard-out);
    }
    @keyframes banner-in {
      from {
        opacity: 0;
        transform: translateY(12px);
      }
    }
  `,
  host: { 'aria-live': 'assertive', 'aria-atomic': 'true' },
})
export class ErrorMessageComponent implements OnDestroy {
  readonly isMessageVisible = signal(false);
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
    durationMs = 3000,
  ): void {
    // An answer may arrive after the user has left the screen.
    if (this.destroyRef.destroyed) return;

    clearTimeout(this.hideTimer);
    const isKey = typeof description === 'string';
    const isNews = !this.isMessageVisible() || this.title() !== title;
    this.isMessageVisible.set(true);
    this.messageClass.set(messageType[kind]);
    this.title.set(title);
    this.description.set(isKey ? description : '');
    this.htmlDescription.set(isKey ? undefined : description);
    this.titleParams.set(titleParams);
    this.descriptionParams.set(descriptionParams);
    this.hideTimer = window.setTimeout(() => this.hide(), durationMs);
    // On a small phone the form may have been scrolled past its banner. A message that only follows
    // the typing must not take the field out of sight.
    if (!isNews) return;
    afterNextRender(() => this.element.scrollIntoView({ block: 'nearest' }), {
      injector: this.injector,
    });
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
}

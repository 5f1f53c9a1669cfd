import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { ActivatedRoute, Params, RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { backNavigation } from '../../shared/back-navigation-page';

/** What signing up means, with links to the legal pages, which lead back to the screen it stands on. */
@Component({
  selector: 'qrv-registration-legal-footer',
  imports: [RouterLink, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    {{ 'BY_SIGNING_UP_PART001' | translate }}<br />
    <a [routerLink]="pages() + 'terms-and-conditions'" [queryParams]="queryParams()">{{
      'BY_SIGNING_UP_PART002' | translate
    }}</a>
    {{ 'BY_SIGNING_UP_PART003' | translate }}
    <a [routerLink]="pages() + 'privacy-policy'" [queryParams]="queryParams()">{{
      'BY_SIGNING_UP_PART004' | translate
    }}</a>
  `,
  styles: `
    :host {
      display: block;
      padding-top: var(--yard-3);
      color: var(--ground-soft);
      font-size: 0.9375rem;
      line-height: 1.5rem;
      text-align: center;
    }
    a {
      /* For fingers: the lines stay as high as they are. */
      padding-block: 12px;
      color: var(--ground-accent);
    }
  `,
})
export class RegistrationLegalFooterComponent {
  /** Query values for the pages on which both texts can be accepted; without them they are only read. */
  readonly acceptPageValues = input<Params>();

  private readonly backPath = inject(ActivatedRoute)
    .snapshot.url.map(({ path }) => path)
    .join('/');
  protected readonly pages = computed(() =>
    this.acceptPageValues() ? '/accept-' : '/registration-',
  );
  protected readonly queryParams = computed(
    () => this.acceptPageValues() ?? { ...backNavigation(this.backPath), styleOverride: 'dark' },
  );
}

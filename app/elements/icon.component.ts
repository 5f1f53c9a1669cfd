import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { iconPaths } from './icon-paths';

/** Names that can be asked for; add-icon.mjs adds another. */
export type IconName = keyof typeof iconPaths;

/** An icon in the colour of the text beside it. It says nothing to a screen reader: the text does. */
@Component({
  selector: 'qrv-icon',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<svg viewBox="0 0 256 256" aria-hidden="true"><path [attr.d]="path()" /></svg>`,
  styles: `
    :host {
      display: inline-block;
      flex: none;
    }
    svg {
      display: block;
      width: 100%;
      height: 100%;
      fill: currentColor;
    }
  `,
  host: { '[style.width.px]': 'size()', '[style.height.px]': 'size()' },
})
export class IconComponent {
  readonly name = input.required<IconName>();
  /** The filled drawing, for what is selected; icons without one keep their only drawing. */
  readonly filled = input(false);
  readonly size = input(24);

  protected readonly path = computed(() => {
    const filledName = `${this.name()}-fill`;
    return this.filled() && filledName in iconPaths
      ? iconPaths[filledName as IconName]
      : iconPaths[this.name()];
  });
}

import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TranslateMarkupPipe } from '../../core/language/translate-markup.pipe';
import { Skill } from '../../core/model/skills';
import { IconComponent } from '../../elements/icon.component';

/** Skills that open one at a time to say what they are. */
@Component({
  selector: 'qrv-skills-collapsible-list',
  imports: [IconComponent, TranslateMarkupPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <h2 class="yard-title">{{ title() | translate }}</h2>
    <ul class="yard-list">
      @for (skill of skills(); track skill.key) {
        <li>
          <button
            type="button"
            class="yard-row"
            [attr.aria-expanded]="openSkill() === skill"
            (click)="toggle(skill)"
          >
            {{ skill.name | translate }}
            <qrv-icon name="caret-down" [size]="20" />
          </button>
          @if (openSkill() === skill) {
            <div class="description" [innerHTML]="skill.description | translateMarkup"></div>
          }
        </li>
      }
    </ul>
  `,
  styles: `
    :host {
      display: block;
    }
    h2 {
      margin-bottom: 10px;
    }
    qrv-icon {
      transition: transform var(--yard-mid) var(--yard-out);
    }
    [aria-expanded='true'] qrv-icon {
      transform: rotate(180deg);
    }
    .description {
      padding: 0 18px 14px;
      color: var(--yard-ink-soft);
      font-size: 1rem;
      line-height: 1.4375rem;
      animation: open var(--yard-mid) var(--yard-out);
    }
    @keyframes open {
      from {
        opacity: 0;
      }
    }
  `,
})
export class SkillsCollapsibleListComponent {
  readonly forAssessment = input.required<boolean>();
  readonly skills = input.required<readonly Skill[]>();

  readonly title = computed(() => (this.forAssessment() ? 'TESTED_SKILLS' : 'TRAINED_SKILLS'));
  protected readonly openSkill = signal<Skill | undefined>(undefined);

  protected toggle(skill: Skill): void {
    this.openSkill.update((open) => (open === skill ? undefined : skill));
  }
}

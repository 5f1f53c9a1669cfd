import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { Params } from '@angular/router';
import { TranslateMarkupPipe } from '../../core/language/translate-markup.pipe';
import { Skill } from '../../core/model/skills';
import { DeviceOrientationComponent } from '../../core/shell/device-orientation.component';
import { areaOfProgramme } from '../cards/programme-area';
import { ActivityOverlayComponent } from '../../elements/activity-overlay.component';
import { DownloadProgressIndicatorComponent } from '../shared/download-progress-indicator.component';
import { IconComponent } from '../../elements/icon.component';
import { NavigationBarComponent } from '../shared/navigation-bar.component';
import { ReadMoreComponent } from '../shared/read-more.component';
import { SkillsCollapsibleListComponent } from '../shared/skills-collapsible-list.component';

/** What the page says of an assessment or a training session. Texts are finished ones. */
export interface Programme {
  readonly typeKey: string;
  readonly title: string;
  readonly numberOfGames: string;
  readonly duration: string;
  /** A translation key, since the text has markup. */
  readonly description: string;
  readonly skills: readonly Skill[];
  readonly startButtonTitle: string;
}

/** Presents an assessment or a training session; what a screen places inside stands below the text. */
@Component({
  selector: 'qrv-programme-page',
  imports: [
    ActivityOverlayComponent,
    DeviceOrientationComponent,
    DownloadProgressIndicatorComponent,
    IconComponent,
    NavigationBarComponent,
    ReadMoreComponent,
    SkillsCollapsibleListComponent,
    TranslateMarkupPipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './programme-page.component.html',
  styleUrl: './programme-page.component.css',
})
export class ProgrammePageComponent {
  /** Missing while it is being loaded. */
  readonly programme = input.required<Programme | undefined>();
  readonly isAssessment = input(false);
  /** Missing when the screen was opened without a way back. */
  readonly backButtonPath = input<string>();
  readonly backButtonQueryParams = input<Params>();
  readonly begin = output<void>();

  private readonly typeKey = computed(() => this.programme()?.typeKey ?? '');
  private readonly area = computed(() => areaOfProgramme(this.typeKey()));
  protected readonly headerClasses = computed(
    () => `trainingSessionOne_${this.typeKey()} yard-card--${this.area() ?? 'dark'}`,
  );
  /** The personal programme has a bed of flowers for its ground instead. */
  protected readonly picture = computed(() => {
    const icon = `assets/images/assessmentIcons/${this.typeKey()}-big`;
    if (this.isAssessment()) {
      return { src: `${icon}@1x.png`, srcset: `${icon}@2x.png 2x, ${icon}@3x.png 3x` };
    }
    return this.area() && { src: `assets/images/flower-${this.area()}.svg`, srcset: '' };
  });
}

import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AreaScore } from '../../core/model/skills';
import { areaColours, readPalette, toChartAreas } from './chart-areas';
import { Chart } from './chart-types';

/** Each of the five areas as a doughnut, with its score below. */
@Component({
  selector: 'qrv-area-scores',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <h2 class="yard-title">
      {{ 'COGNITIVE_DOMAINS_PART_1' | translate }}&nbsp;<strong>{{
        'COGNITIVE_DOMAINS_PART_2' | translate
      }}</strong>
    </h2>
    <ul #doughnuts id="cognitiveDomainGraph">
      @for (area of areas(); track area.id) {
        <li class="yard-small">
          <canvas width="50" height="50" aria-hidden="true" [id]="area.id + 'ScoreCanvas'"></canvas>
          <strong translate="no" class="yard-card-title">{{ area.value }}</strong>
          {{ area.name | translate }}
        </li>
      }
    </ul>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-rows: auto 1fr;
      align-items: center;
      text-align: center;
    }
    ul {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
      gap: var(--yard-6) var(--yard-3);
      margin-top: var(--yard-4);
      list-style: none;
    }
    li {
      display: grid;
      flex: 0 1 6rem;
      align-content: start;
      justify-items: center;
    }
    canvas {
      margin-bottom: var(--yard-1);
    }
    /* The charts' palette: see readPalette. */
    #cognitiveDomainGraph {
      content: '{"--chart-background-color":"#f0f0f0","--reasoning-chart-score-color":"#fbe56a","--motor-chart-score-color":"#977dd1","--memory-chart-score-color":"#e8867f","--perception-chart-score-color":"#4fbedc","--attention-chart-score-color":"#47a66b"}';
    }
  `,
})
export class AreaScoresComponent {
  readonly areaScores = input.required<readonly AreaScore[]>();

  protected readonly areas = computed(() => toChartAreas(this.areaScores()));

  private readonly doughnuts = viewChild.required<ElementRef<HTMLElement>>('doughnuts');
  private charts?: Chart[];

  constructor() {
    afterRenderEffect(() => {
      this.charts ??= createCharts(this.doughnuts().nativeElement);
      this.charts.forEach((chart, i) => {
        const percent = Math.floor((100 * this.areas()[i].value) / AreaScore.maximumScore);
        chart.data.datasets[0].data = [percent, 100 - percent];
        chart.update();
      });
    });
    inject(DestroyRef).onDestroy(() => this.charts?.forEach((chart) => chart.destroy()));
  }
}

/** All areas begin at 0. */
function createCharts(container: HTMLElement): Chart[] {
  const palette = readPalette(container);
  const colours = areaColours(palette);
  return [...container.querySelectorAll('canvas')].map(
    (canvas, i) =>
      new Chart(canvas, {
        type: 'RoundedDoughnut',
        data: {
          datasets: [
            {
              data: [0, 100],
              borderWidth: 0,
              backgroundColor: [colours[i], palette['--chart-background-color']],
            },
          ],
        },
        options: { responsive: false, events: [], cutout: '70%' },
      }),
  );
}

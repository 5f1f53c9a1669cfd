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

/** The five areas as a radar chart, with their scores as text around it. */
@Component({
  selector: 'qrv-area-graph',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './area-graph.component.html',
  styleUrl: './area-graph.component.css',
})
export class AreaGraphComponent {
  readonly areaScores = input.required<readonly AreaScore[]>();

  protected readonly areas = computed(() => toChartAreas(this.areaScores()));

  private readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');
  private chart?: Chart;

  constructor() {
    afterRenderEffect(() => {
      this.chart ??= createChart(this.canvas().nativeElement);
      this.chart.data.datasets[0].data = this.areas().map(({ value }) => value);
      this.chart.update();
    });
    inject(DestroyRef).onDestroy(() => this.chart?.destroy());
  }
}

/** All areas begin at 0, in the middle. */
function createChart(canvas: HTMLCanvasElement): Chart {
  const palette = readPalette(canvas.parentElement!);
  const colours = areaColours(palette);
  const line = { color: palette['--chart-grid-color'], lineWidth: 1 };
  return new Chart(canvas, {
    type: 'radarWithGradient',
    data: {
      labels: colours.map(() => ''),
      datasets: [
        {
          data: colours.map(() => 0),
          fill: true,
          backgroundColor: palette['--chart-area-color'],
          pointRadius: 4,
          pointBackgroundColor: colours,
          pointBorderColor: colours,
        },
      ],
    },
    options: {
      events: [],
      // For the half of a point that lies on the outermost ring.
      layout: { padding: 5 },
      scales: {
        r: {
          min: 0,
          max: AreaScore.maximumScore,
          ticks: { display: false, stepSize: 200 },
          pointLabels: { display: false },
          angleLines: line,
          grid: line,
        },
      },
    },
  });
}

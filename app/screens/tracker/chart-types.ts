import {
  ArcElement,
  Chart,
  DoughnutController,
  Filler,
  LineElement,
  PointElement,
  RadarController,
  RadialLinearScale,
} from 'chart.js';

declare module 'chart.js' {
  interface ChartTypeRegistry {
    radarWithGradient: ChartTypeRegistry['radar'];
    RoundedDoughnut: ChartTypeRegistry['doughnut'];
  }
}

/** A radar whose outline runs from the colour of one point to that of the next. */
class RadarWithGradient extends RadarController {
  static override readonly id = 'radarWithGradient';

  override draw(): void {
    const { ctx, chartArea } = this.chart;
    const points = this.getMeta().data as PointElement[];
    ctx.lineWidth = 2;
    points.forEach((from, i) => {
      const to = points[(i + 1) % points.length];
      const gradient = ctx.createLinearGradient(from.x, from.y, to.x, to.y);
      gradient.addColorStop(0, from.options.backgroundColor as string);
      gradient.addColorStop(1, to.options.backgroundColor as string);
      ctx.strokeStyle = gradient;
      ctx.beginPath();
      ctx.moveTo(from.x, from.y);
      ctx.lineTo(to.x, to.y);
      ctx.stroke();
    });
    points.forEach((point) => point.draw(ctx, chartArea));
  }
}

/** A doughnut of two arcs, score and rest; the score has round ends. */
class RoundedDoughnut extends DoughnutController {
  static override readonly id = 'RoundedDoughnut';

  override draw(): void {
    const { ctx } = this.chart;
    const [score, rest] = this.getMeta().data as ArcElement[];
    rest.draw(ctx);
    score.draw(ctx);

    const { x, y, startAngle, endAngle, innerRadius, outerRadius } = score;
    const middle = (innerRadius + outerRadius) / 2;
    ctx.fillStyle = score.options.backgroundColor;
    for (const angle of [startAngle, endAngle]) {
      ctx.beginPath();
      ctx.arc(
        x + middle * Math.cos(angle),
        y + middle * Math.sin(angle),
        (outerRadius - innerRadius) / 2,
        0,
        2 * Math.PI,
      );
      ctx.fill();
    }
  }
}

Chart.register(
  ArcElement,
  Filler,
  LineElement,
  PointElement,
  RadialLinearScale,
  RadarWithGradient,
  RoundedDoughnut,
);
if (matchMedia('(prefers-reduced-motion: reduce)').matches) Chart.defaults.animation = false;

/** Knows the two types above. */
export { Chart };

import { AreaScore } from '../../core/model/skills';

/** In the order of the charts: the radar's first axis points up, the others follow clockwise. */
const areaKeys = ['REASONING', 'MOTOR', 'MEMORY', 'PERCEPTION', 'ATTENTION'] as const;

type ColourName =
  | `--${Lowercase<(typeof areaKeys)[number]>}-chart-score-color`
  | '--chart-background-color'
  | '--chart-grid-color'
  | '--chart-area-color';
export type ChartPalette = Readonly<Record<ColourName, string>>;

const builtInPalette: ChartPalette = {
  '--chart-background-color': '#727272',
  '--reasoning-chart-score-color': '#fbe56a',
  '--motor-chart-score-color': '#977dd1',
  '--memory-chart-score-color': '#e8867f',
  '--perception-chart-score-color': '#4fbedc',
  '--attention-chart-score-color': '#47a66b',
  '--chart-grid-color': '#ffffff',
  '--chart-area-color': 'rgba(54,131,127,0.8)',
};

/** The style sheet hands it over as JSON in the `content` of the charts' container. */
export function readPalette(container: Element): ChartPalette {
  try {
    const text = getComputedStyle(container).content.replaceAll('\\', '');
    return { ...builtInPalette, ...JSON.parse(text.slice(1, -1)) };
  } catch {
    return builtInPalette; // Not every browser gives it back.
  }
}

export const areaColours = (palette: ChartPalette): string[] =>
  areaKeys.map((key) => palette[`--${lowerCase(key)}-chart-score-color`]);

export interface ChartArea {
  readonly id: string;
  /** Translation key. */
  readonly name: string;
  /** 0 to 800. */
  readonly value: number;
}

/** All five areas. One without a score shows 0. */
export const toChartAreas = (scores: readonly AreaScore[]): ChartArea[] =>
  areaKeys.map((key) => ({
    id: lowerCase(key),
    name: `${key}_NAME`,
    value: scores.find(({ area }) => area.key === key)?.score || 0,
  }));

const lowerCase = <Text extends string>(text: Text) => text.toLowerCase() as Lowercase<Text>;

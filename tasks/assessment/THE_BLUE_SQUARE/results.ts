import type { AssessmentResultVariable } from '#host-contract/task-reports';
import {
  RawData,
  itemNumber,
  norms,
  scored,
} from '#task-framework/classic/first-generation/results';
import { passed } from '#task-framework/classic/times';

export interface Tap {
  /** Else it fell beside the button. */
  isOnButton: boolean;
  /** On the page's steady clock. */
  wall: number;
}

export const SCORED_VARIABLES = { AVRT: norms(80.2, 311.5, 2915.6, -0.45188, ['RESPONSE_TIME']) };

/** Raw data tells of the taps between these times after the first one. */
const WINDOW = { from: 5000, to: 10_000 };
const RAW_ITEMS = 60;

const onButton = (taps: readonly Tap[]) => taps.filter(({ isOnButton }) => isOnButton);
const gaps = (times: readonly number[]) => times.slice(1).map((ms, i) => passed(times[i], ms));
const sum = (values: readonly number[]) => values.reduce((total, value) => total + value, 0);

/** `totalMs` is how long the run has lasted, without pauses. */
export function buildResults(taps: readonly Tap[], totalMs: number): AssessmentResultVariable[] {
  const hits = onButton(taps);
  const { AVRT } = SCORED_VARIABLES;
  return [
    scored('AVRT', hits.length > 0 ? Math.round(totalMs / hits.length) : AVRT.max, AVRT),
    { id: 'TOTALMILLISECONDS', value: totalMs },
    { id: 'TOTALCLICKS', value: taps.length },
    { id: 'TOTALSQUARECLICKS', value: hits.length },
    {
      id: 'RT11_ALL',
      value: gaps(hits.map(({ wall }) => wall))
        .map(Math.round)
        .join(', '),
    },
  ];
}

export function buildRawData(taps: readonly Tap[]): RawData['list'] {
  const data = new RawData('40111');
  const start = onButton(taps)[0]?.wall ?? NaN;
  const counted = taps
    .map(({ isOnButton, wall }) => ({ isOnButton, ms: passed(start, wall) }))
    .filter(({ ms }) => ms >= WINDOW.from && ms <= WINDOW.to)
    // Of two at the same time the one beside the button comes first.
    .sort((a, b) => a.ms - b.ms || Number(a.isOnButton) - Number(b.isOnButton));
  const hits = counted.filter(({ isOnButton }) => isOnButton).length;

  data.value('version', 2021.1);
  for (let i = 1; i <= RAW_ITEMS; i++) data.item('rspns', i, i <= counted.length ? 1 : 2);
  data.value('n_taps_all', counted.length);
  counted.forEach(({ isOnButton }, i) => {
    data.item('typ_rspns', i + 1, isOnButton ? 1 : 2);
    data.item('acc', i + 1, Number(isOnButton));
  });
  data.value('n_taps_crct', hits);
  data.value('n_taps_incrct', counted.length - hits);
  if (hits > 0) data.index('percent_n_taps_crct', (100 * hits) / counted.length);
  counted.forEach(({ ms }, i) => data.item('tm', i + 1, Math.round(ms - WINDOW.from)));
  addIntervals(data, counted);
  return data.list;
}

/** Each interval belongs to the tap that ends it. */
function addIntervals(data: RawData, taps: readonly { isOnButton: boolean; ms: number }[]): void {
  const intervals = gaps(taps.map(({ ms }) => ms)).map((ms, i) => {
    const { isOnButton } = taps[i + 1];
    return { ms, number: itemNumber(i + 2), kind: isOnButton ? 'crct' : 'incrct' };
  });
  for (const { number, ms } of intervals) data.index(`rt_tap_${number}`, Math.round(ms));
  if (intervals.length > 0) {
    const total = intervals.reduce((rounded, { ms }) => Math.round(rounded + ms), 0);
    data.index('sum_rt_all_tap', total);
    data.index('avg_rt_all_tap', total / intervals.length);
  }

  for (const { number, ms, kind } of intervals) {
    data.index(`rt_tap_${number}_${kind}`, Math.round(ms));
  }
  for (const kind of ['crct', 'incrct']) {
    const times = intervals.filter((each) => each.kind === kind).map(({ ms }) => Math.round(ms));
    if (sum(times) === 0) continue;
    data.index(`sum_rt_tap_${kind}`, sum(times));
    data.index(`avg_rt_tap_${kind}`, sum(times) / times.length);
  }
}

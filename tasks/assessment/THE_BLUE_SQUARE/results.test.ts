import { expect, it } from 'vitest';
import { buildRawData, buildResults } from './results';

const onButton = (wall: number) => ({ isOnButton: true, wall });
const beside = (wall: number) => ({ isOnButton: false, wall });

const rawValues = (taps: Parameters<typeof buildRawData>[0]) =>
  Object.fromEntries(buildRawData(taps).map(({ id, value }) => [id.replace('_40111', ''), value]));

it('tells of the taps between 5 and 10 s after the first one', () => {
  const first = 700;
  const times = [0, 4999, 5000, 5200.6, 5401.2, 10_001].map((ms) => onButton(first + ms));
  const values = rawValues([beside(10), ...times, beside(first + 5200.6), beside(first + 10_000)]);
  expect(Object.values(values).filter((value) => value === 2)).toHaveLength(55 + 3);
  expect(values).toMatchObject({
    n_taps_all_rd: 5,
    n_taps_crct_rd: 3,
    n_taps_incrct_rd: 2,
    percent_n_taps_crct_ic: 60,
    typ_rspns_002_rd: 2,
    acc_002_rd: 0,
    typ_rspns_003_rd: 1,
    tm_002_rd: 201,
    tm_005_rd: 5000,
    rt_tap_003_ic: 0,
    rt_tap_004_crct_ic: 201,
    // 200.6, 0, 200.6 and 4598.8, rounded at each step.
    sum_rt_all_tap_ic: 5001,
    avg_rt_all_tap_ic: 1250.25,
    sum_rt_tap_crct_ic: 201,
    avg_rt_tap_crct_ic: 100.5,
    sum_rt_tap_incrct_ic: 4800,
    avg_rt_tap_incrct_ic: 2400,
  });
});

it('says that nothing was tapped', () => {
  expect(buildResults([], 0)[0]).toMatchObject({ id: 'AVRT', value: 2915.6 });
  const values = rawValues([onButton(0)]);
  expect(Object.keys(values)).toHaveLength(1 + 60 + 3);
  expect(values).toMatchObject({ rspns_001_rd: 2, n_taps_all_rd: 0 });
});

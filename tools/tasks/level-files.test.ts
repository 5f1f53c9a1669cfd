import { describe, expect, it } from 'vitest';
import {
  type LevelFile,
  type PlainFields,
  children,
  defineLevels,
  defineSettings,
  flag,
  list,
  optional,
  text,
  whole,
} from '#task-framework/task-folder/levels';
import { writeLevelFile } from './level-files';

describe('writeLevelFile', () => {
  it('counts ids, puts the target first, lists with commas and records into child elements', () => {
    const table = defineLevels({
      level: { colours: list(text()) },
      sublevel: { time: whole(1000), suit: children({ name: text(), faces: whole() }) },
      levels: [
        {
          colours: ['red', 'blue'],
          sublevels: [
            {
              time: 9000,
              time_mobile: 12000,
              suit: [{ name: '<owls>\n', faces: 2 }],
              targetScore: 30,
            },
          ],
        },
      ],
      elements: { freeMode: true, events: { 'withdrawal-window': 30, event: [{ key: 'miss' }] } },
    });
    expect(writeLevelFile(table)).toBe(`<?xml version="1.0" encoding="UTF-8"?>
<config>
  <levels>
    <level id="1" repeats="true" colours="red,blue">
      <sublevel id="0" time="9000" time_mobile="12000">
        <targetScore>30</targetScore>
        <suit name="&#60;owls&#62;&#10;" faces="2"/>
      </sublevel>
    </level>
  </levels>
  <freeMode>true</freeMode>
  <events withdrawal-window="30">
    <event key="miss"/>
  </events>
</config>
`);
  });

  it('writes the values of free play and teaser as child elements', () => {
    const table = defineSettings({
      fields: { speed: whole(), hasWind: flag() },
      settings: [{ speed: 2, hasWind: false }],
    });
    expect(writeLevelFile(table)).toContain(`<level>
    <speed>2</speed>
    <hasWind>false</hasWind>
  </level>`);
  });

  it.each<{ rule: PlainFields[string]; value?: unknown; fault: string }>([
    { rule: whole(2, 8), value: 9, fault: 'is 9, must be a whole number from 2 up to 8' },
    { rule: whole(), value: 1.5, fault: 'must be a whole number' },
    { rule: whole(), fault: 'must be a whole number' },
    { rule: text('red', 'blue'), value: 'green', fault: 'must be one of red, blue' },
    { rule: text(), value: '007', fault: 'must be a text that is no number or flag' },
    { rule: list(whole()), value: [13], fault: 'a single one would be read as a number' },
    { rule: list(whole(0)), value: [1, -1], fault: 'each entry is a whole number from 0' },
    { rule: optional(whole()), value: 1e21, fault: 'must be a whole number' },
  ])('refuses $value: $fault', ({ rule, value, fault }) => {
    const levels = [{ value, sublevels: [{ targetScore: 1 }] }];
    const table = { kind: 'levels', level: { value: rule }, sublevel: {}, levels } as const;
    expect(() => writeLevelFile(table)).toThrow(fault);
  });

  // The reader passes by all of these.
  it.each<{ of: string; level?: object; sublevel?: object }>([
    { of: 'suit of level 1', level: { suit: [{ faces: 2 }] } },
    { of: 'id of level 1', level: { id: 7 } },
    { of: 'suit_mobile of level 1.0', sublevel: { suit_mobile: [{ faces: 2 }] } },
    { of: 'suit of level 1.0', sublevel: { suit: [] } },
    { of: 'targetScore_mobile of level 1.0', sublevel: { targetScore_mobile: 20 } },
  ])('refuses what would never reach the game: $of', ({ of, level, sublevel }) => {
    const fields = { id: optional(whole()), suit: optional(children({ faces: whole() })) };
    const table: object = {
      kind: 'levels',
      level: fields,
      sublevel: fields,
      levels: [{ ...level, sublevels: [{ targetScore: 10, ...sublevel }] }],
    };
    expect(() => writeLevelFile(table as LevelFile)).toThrow(`${of} would never reach the game`);
  });

  it('takes levels without targets, but none that has lost its own', () => {
    const table = (...sublevels: object[]) =>
      defineLevels({ level: {}, sublevel: {}, levels: [{ sublevels }] });
    expect(writeLevelFile(table({}, {}))).toContain('<sublevel id="1"/>');
    expect(() => writeLevelFile(table({ targetScore: 10 }, {}))).toThrow('1.1 lacks targetScore');
  });
});

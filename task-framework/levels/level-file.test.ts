// @vitest-environment jsdom
import { describe, expect, it } from 'vitest';
import { XMLUtils } from './level-file';

const onPhone = () => true;
const onDesktop = () => false;

function root(xml: string): Element {
  return new DOMParser().parseFromString(xml, 'text/xml').documentElement;
}

function sublevel(xml: string) {
  const levels = root(`<levels><level id="1">${xml}</level></levels>`);
  return XMLUtils.levelsXMLtoJSON(levels, onDesktop)[0].sublevels[0];
}

it.each([
  ['-2.50', -2.5],
  ['007', 7],
  ['true', true],
  ['True', 'True'],
  ['1.', '1.'],
  ['1e3', '1e3'],
  [' 3', ' 3'],
  ['', ''],
])('reads "%s" as %o', (text, value) => {
  expect(XMLUtils.parseValue(text)).toBe(value);
});

describe('level files', () => {
  it('reads levels and sublevels in order, children before attributes', () => {
    const levels = root(`
      <levels>
        <level id="1" videoTutorial="true">
          <sublevel id="0" targetScore="500"><targetScore>800</targetScore></sublevel>
          <sublevel id="1"/>
        </level>
        <level id="2"/>
      </levels>`);
    expect(XMLUtils.levelsXMLtoJSON(levels, onDesktop)).toEqual([
      {
        attributes: { id: 1, videoTutorial: true },
        sublevels: [{ id: 0, targetScore: 800 }, { id: 1 }],
      },
      { attributes: { id: 2 }, sublevels: [] },
    ]);
  });

  it('makes a list of what is repeated, whatever its first value is', () => {
    const record = sublevel(`
      <sublevel>
        <speed>0</speed><speed>4</speed><speed>7</speed>
        <size>0</size>
        <gap/><gap>2</gap>
        <ball x="1" y="2">ignored</ball>
      </sublevel>`);
    expect(record).toEqual({
      speed: [0, 4, 7],
      size: 0,
      gap: [undefined, 2],
      ball: { x: 1, y: 2 },
    });
  });

  it('lets the phone value win on phones, wherever it stands', () => {
    const levels = root(`
      <levels>
        <level balls_mobile="5" balls="3">
          <sublevel><time_mobile>9</time_mobile><time>6</time></sublevel>
        </level>
      </levels>`);
    const [phone] = XMLUtils.levelsXMLtoJSON(levels, onPhone);
    expect(phone.attributes).toEqual({ balls: 5, balls_mobile: 5 });
    expect(phone.sublevels[0]['time']).toBe(6);

    const [desktop] = XMLUtils.levelsXMLtoJSON(levels, onDesktop);
    expect(desktop.attributes).toEqual({ balls: 3, balls_mobile: 5 });
  });

  it('makes one free-play setting of a level that holds a child of the same name', () => {
    const levels = root('<levels><level><level id="1"/><speed>2</speed></level></levels>');
    expect(XMLUtils.freeModeXMLtoJSON(levels)).toEqual([{ level: { id: 1 }, speed: 2 }]);
  });
});

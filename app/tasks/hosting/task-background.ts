import type { PlayingAreaBox } from '#host-contract/task-actions';

export type Styles = Readonly<Record<string, string>>;

/** Marks the device's own files, as its web view serves them. */
const deviceFile = '_app_file_';
const localServer = /^https?:\/\/(localhost|127\.0\.0\.1):\d+\//;
const tasksFolder = 'assets/tasks';

/** The frame names pictures as it sees them; this page lies in another folder. */
export function backgroundImageForApp(text: string | undefined): string | undefined {
  if (!text || text.includes(deviceFile)) return text || undefined;

  const path = (/^url\("([^"]*)"\)/i.exec(text) ?? /^url\(([^")]*)\)/i.exec(text))?.[1];
  if (path === undefined) return undefined;
  const ownPath = path.replace(localServer, '');
  return `url("${ownPath.includes(tasksFolder) ? '' : `${tasksFolder}/`}${ownPath}")`;
}

/** The picture of this test has a middle that must lie behind the middle of the playing area. */
export function backgroundOfTheNumbers(
  { top, right, bottom, left }: PlayingAreaBox,
  { isVertical, width }: { isVertical: boolean; width: number },
): Styles {
  const shift = (insets: number) => Math.floor(0.475 * insets);
  return isVertical
    ? {
        'background-size': `${width + 100}px`,
        'background-position-x': `${-shift(right - left) - 50}px`,
      }
    : {
        'background-position-x': 'center',
        'background-position-y': `${shift(top - bottom)}px`,
      };
}

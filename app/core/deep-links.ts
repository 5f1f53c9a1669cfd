import { TrainingTaskAdapterV1 } from './model/catalogue';
import { TrainingSessionType, AssessmentType } from './model/programmes';
import { parseAddress } from './web-address';

export interface DeepLink {
  kind: 'web' | 'app';
  /** An address of the web, or a path of the app without "/" in front. */
  target: string;
  /** Class of the icon that stands for the link. */
  iconClass: string;
}

export const appIconClass = 'draw_AppIcon';

const gamePaths = new Map(
  TrainingTaskAdapterV1.getAllTasks().map(({ key }) => [`task-instructions/${key}`, key]),
);

/** All that a message may open: neither a page without guards nor a key that the app doesn't know. */
const otherPaths = new Set([
  'home',
  'gym',
  'spa',
  'user-profile',
  'solvaro-shop',
  'spa/soundscapes',
  'spa/visual_imagery',
  'spa/diy_art',
  'spa/breathing',
  `assessment/${AssessmentType.initial.key}`,
]);

/** Reads "deruzaradi://goto?url=<target>". Links come from messages: whatever isn't known gives nothing. */
export function parseDeepLink(text: unknown): DeepLink | undefined {
  const query = typeof text === 'string' && /^deruzaradi:\/\/goto\/?\?(.*)$/s.exec(text)?.[1];
  const address = query && new URLSearchParams(query).get('url');
  if (!address) return undefined;
  if (/^https?:\/\//i.test(address)) {
    return parseAddress(address) && { kind: 'web', target: address, iconClass: appIconClass };
  }

  const target = address.replace(/^\//, '');
  const game = gamePaths.get(target);
  if (game) return { kind: 'app', target, iconClass: `draw_${game}` };

  const programme = /^training-session\/(\w+)$/.exec(target)?.[1];
  const isKnown = programme ? new TrainingSessionType(programme).isKnown : otherPaths.has(target);
  return isKnown ? { kind: 'app', target, iconClass: appIconClass } : undefined;
}

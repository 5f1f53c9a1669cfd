/*
 * Works out when a local notification is due and which text keys and link it carries, without
 * touching the device or any storage. Callers pass the known times to fireDateByRule, which looks
 * up the rule of the type and takes its real or its trial date. A release has no rule and gives
 * undefined; releaseDateKey names the entry for its date instead. Dates that have passed are
 * returned like any other, so sorting them out is left to the caller.
 */
import { addDays, toLocalDay } from './dates';
import { unlockDays } from './model/unlock-days';

/** A notification's identifier with the device, its id in the inbox and part of its text keys. */
export enum LocalNotificationType {
  welcome = 'WELCOME',
  brainWeekMonday = 'BRAIN_WEEK_MONDAY',
  brainWeekTuesday = 'BRAIN_WEEK_TUESDAY',
  brainWeekWednesday = 'BRAIN_WEEK_WEDNESDAY',
  brainWeekThursday = 'BRAIN_WEEK_THURSDAY',
  brainWeekFriday = 'BRAIN_WEEK_FRIDAY',
  fiveDaysReminder = '5_DAYS_REMINDER',
  twentyOneDaysReminder = '21_DAYS_REMINDER',
  /**
   * The number is the game's place in unlockDays, counted from 1, because the rules build their
   * keys that way. Another order there would hand these identifiers to other games.
   */
  breakoutUnlocked = 'GAME_UNLOCKED_1',
  snakeUnlocked = 'GAME_UNLOCKED_2',
  mathLinesUnlocked = 'GAME_UNLOCKED_3',
  sliceAndDropUnlocked = 'GAME_UNLOCKED_4',
  twistItUnlocked = 'GAME_UNLOCKED_5',
  /**
   * What stands before _RELEASED has to be the game's task key, since linkOf cuts it out to make
   * the link.
   */
  digitsReleased = 'DIGITS_RELEASED',
  penguinMazeReleased = 'PENGUIN_MAZE_RELEASED',
  freshqueezeReleased = 'FRESHQUEEZE_RELEASED',
  beeBalloonReleased = 'BEE_BALLOON_RELEASED',
  saveTheFrogReleased = 'SAVE_THE_FROG_RELEASED',
  trafficManagerReleased = 'TRAFFIC_MANAGER_RELEASED',
  puzzle3dReleased = 'PUZZLE_3D_RELEASED',
  dragsterRacingReleased = 'DRAGSTER_RACING_RELEASED',
  echoRaceReleased = 'ECHO_RACE_RELEASED',
  tennisBombReleased = 'TENNIS_BOMB_RELEASED',
  blockbuilderReleased = 'BLOCKBUILDER_RELEASED',
}

/** Games that came out long ago are not announced any more. */
export const scheduledLocalNotificationTypes: readonly LocalNotificationType[] = [
  LocalNotificationType.welcome,
  LocalNotificationType.brainWeekMonday,
  LocalNotificationType.brainWeekTuesday,
  LocalNotificationType.brainWeekWednesday,
  LocalNotificationType.brainWeekThursday,
  LocalNotificationType.brainWeekFriday,
  LocalNotificationType.fiveDaysReminder,
  LocalNotificationType.twentyOneDaysReminder,
  LocalNotificationType.breakoutUnlocked,
  LocalNotificationType.snakeUnlocked,
  LocalNotificationType.mathLinesUnlocked,
  LocalNotificationType.sliceAndDropUnlocked,
  LocalNotificationType.twistItUnlocked,
  LocalNotificationType.puzzle3dReleased,
];

/** What fire dates count from. */
export interface KnownTimes {
  readonly now: Date;
  readonly sessionStart: Date;
  readonly registration: Date;
}

interface Rule {
  readonly fireDate: (times: KnownTimes) => Date;
  /** For development builds, where nobody waits for days. */
  readonly trialFireDate: (times: KnownTimes) => Date;
  /** Game that the notification leads to; without one it leads home. */
  readonly game?: string;
}

const minutesAfter = (date: Date, minutes: number) => new Date(date.getTime() + minutes * 60_000);

/**
 * Works on a copy, so the date passed in stays as it was. Milliseconds are not reset: 15:30:10.250
 * becomes 9:00:00.250.
 */
function atNine(day: Date): Date {
  const date = new Date(day);
  date.setHours(9, 0, 0);
  return date;
}

const afterSignIn =
  (minutes: number) =>
  ({ sessionStart }: KnownTimes) =>
    minutesAfter(sessionStart, minutes);

const onBrainWeekDay = (day: number, trialMinutes: number): Rule => ({
  // Month 2 is March and the year is fixed, so the result is noon on that day in 2021, whatever
  // times are passed in.
  fireDate: () => new Date(2021, 2, day, 12),
  trialFireDate: afterSignIn(trialMinutes),
});

const reminder = (days: number): Rule => ({
  // Counts from now and not from the registration, so each new calculation moves the reminder
  // further away.
  fireDate: ({ now }) => atNine(addDays(now, days)),
  trialFireDate: ({ now }) => minutesAfter(now, days),
});

const rules = new Map<string, Rule>([
  [
    LocalNotificationType.welcome,
    {
      // After the day of registration there is no welcome. The answer is then 1970, which counts
      // as long past, and not undefined, which is what a type without a rule gives.
      fireDate: ({ registration, sessionStart }) =>
        toLocalDay(registration) === toLocalDay(sessionStart)
          ? minutesAfter(sessionStart, 30)
          : new Date(0),
      trialFireDate: afterSignIn(3),
      game: 'BREAKOUT',
    },
  ],
  [LocalNotificationType.brainWeekMonday, onBrainWeekDay(15, 2)],
  [LocalNotificationType.brainWeekTuesday, onBrainWeekDay(16, 4)],
  [LocalNotificationType.brainWeekWednesday, onBrainWeekDay(17, 5)],
  [LocalNotificationType.brainWeekThursday, onBrainWeekDay(18, 7)],
  [LocalNotificationType.brainWeekFriday, onBrainWeekDay(19, 8)],
  [LocalNotificationType.fiveDaysReminder, reminder(5)],
  [LocalNotificationType.twentyOneDaysReminder, reminder(21)],
  ...[...unlockDays].map(([game, days], i): [string, Rule] => [
    `GAME_UNLOCKED_${i + 1}`,
    {
      // Depends on the registration alone, so recalculating gives the same date: registered on 20
      // May, a game with 3 days opens on 23 May at nine.
      fireDate: ({ registration }) => atNine(addDays(registration, days)),
      trialFireDate: afterSignIn(3 * (i + 1)),
      game,
    },
  ]),
]);

const releaseEnding = '_RELEASED';

/** Nothing for the release of a game, whose date is made on the device and kept there. */
export function fireDateByRule(
  type: LocalNotificationType,
  times: KnownTimes,
  isTrial: boolean,
): Date | undefined {
  const rule = rules.get(type);
  return isTrial ? rule?.trialFireDate(times) : rule?.fireDate(times);
}

/** "PUZZLE_3D_RELEASED" has its date under "localNotifications.puzzle3dReleasedFireDate". */
export function releaseDateKey(type: LocalNotificationType): string {
  // Each underscore goes and the character after it is put in upper case, which changes nothing
  // for a digit: "_3d" becomes "3d", "_released" becomes "Released". Dates already kept are found
  // only as long as this spelling stays the same.
  const name = type.toLowerCase().replace(/_(.)/g, (_, letter: string) => letter.toUpperCase());
  return `localNotifications.${name}FireDate`;
}

export function textKeysOf(type: LocalNotificationType): { title: string; body: string } {
  // All unlocked games share one pair of texts: GAME_UNLOCKED_3 becomes GAME_UNLOCKED. The pattern
  // takes a single digit, and other types pass through unchanged.
  const name = type.replace(/^(GAME_UNLOCKED)_\d$/, '$1');
  return { title: `NOTIFICATION_TITLE_${name}`, body: `NOTIFICATION_BODY_${name}` };
}

export function linkOf(type: LocalNotificationType): string {
  const isRelease = type.endsWith(releaseEnding);
  // PUZZLE_3D_RELEASED is cut to PUZZLE_3D, while GAME_UNLOCKED_2 gets SNAKE from its rule.
  // Reminders and brain week have no game and lead home.
  const game = isRelease ? type.slice(0, -releaseEnding.length) : rules.get(type)?.game;
  return `deruzaradi://goto?url=${game ? `task-instructions/${game}` : 'home'}`;
}

/** Reminders are for those who stay away: to somebody who has come back they say nothing. */
export function isReminder(type: LocalNotificationType): boolean {
  return type.includes('_DAYS');
}

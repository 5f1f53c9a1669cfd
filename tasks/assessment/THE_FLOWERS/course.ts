import { LAYOUTS } from './trials';

const SHORTEST = 2;
const LENGTHS = 9;
const ATTEMPTS = 2;
/** The second level begins that much below the length at which the first one ended. */
const STEP_BACK = 3;

/** How far a run has come. */
export interface Course {
  /** 1 or 2; 0 before the start. */
  currentLevel: number;
  /** The sequences have this length and two more. */
  currentTrialIndex: number;
  /** How often the player has failed at this length. */
  currentSerieIndex: number;
  currentSeriePositionIndex: number;
  /** The longest sequence that was repeated without a mistake. */
  levelOneMaxRememberedFlowers: number;
  levelTwoMaxRememberedFlowers: number;
}

export const newCourse = (): Course => ({
  currentLevel: 0,
  currentTrialIndex: 0,
  currentSerieIndex: 0,
  currentSeriePositionIndex: 0,
  levelOneMaxRememberedFlowers: 0,
  levelTwoMaxRememberedFlowers: 0,
});

export function beginLevel(course: Course): void {
  course.currentLevel++;
  course.currentSerieIndex = 0;
  course.currentTrialIndex = Math.max(0, course.currentTrialIndex - STEP_BACK);
}

export const isLevelOver = ({ currentTrialIndex, currentSerieIndex }: Course) =>
  currentTrialIndex === LENGTHS || currentSerieIndex === ATTEMPTS;

/** Counts the answer to a whole sequence and moves on to the next one. */
export function countAnswer(course: Course, isCorrect: boolean): void {
  if (isCorrect) {
    const span =
      course.currentLevel === 1 ? 'levelOneMaxRememberedFlowers' : 'levelTwoMaxRememberedFlowers';
    course[span] = Math.max(course[span], course.currentTrialIndex + SHORTEST);
    course.currentTrialIndex++;
    course.currentSerieIndex = 0;
    course.currentSeriePositionIndex = (course.currentSeriePositionIndex + 1) % LAYOUTS.length;
  } else {
    course.currentSerieIndex++;
  }
  // The lengths that the second level leaves out at its start count as remembered.
  course.levelTwoMaxRememberedFlowers = Math.max(
    course.levelTwoMaxRememberedFlowers,
    course.levelOneMaxRememberedFlowers - STEP_BACK,
  );
}

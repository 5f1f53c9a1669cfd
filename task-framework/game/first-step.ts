export interface StartSituation {
  acceptedTutorial: boolean;
  /** The player goes on with a saved game. */
  hasSave: boolean;
  canPlayVideo: boolean;
  /** The level that the game starts at begins with a video. */
  isVideoDue: boolean;
  isInFirstLevel: boolean;
  isTraining: boolean;
  isFreeMode: boolean;
}

export interface FirstStep {
  setUpLevel: boolean;
  /** "first video" is that of level 1, whatever the level. */
  then: 'play' | 'save' | 'tutorial' | 'video' | 'first video';
}

/**
 * How a game begins once it stands. Level 1 sublevel 0 is the tutorial's place: in training for
 * games with modes, everywhere but in free play for those whose tutorial is 'direct'.
 */
export function chooseFirstStep(
  situation: StartSituation,
  tutorial: 'split' | 'combined' | 'direct' = 'split',
): FirstStep {
  const { acceptedTutorial, hasSave, canPlayVideo, isVideoDue, isInFirstLevel } = situation;
  const isTutorialsPlace =
    isInFirstLevel && (tutorial === 'direct' ? !situation.isFreeMode : situation.isTraining);

  if (acceptedTutorial) {
    if (tutorial !== 'split') return { setUpLevel: false, then: 'tutorial' };
    return { setUpLevel: true, then: canPlayVideo ? 'first video' : 'tutorial' };
  }
  if (hasSave) return { setUpLevel: false, then: 'save' };
  if (isVideoDue && tutorial === 'split') return { setUpLevel: !isInFirstLevel, then: 'video' };
  // A combined tutorial plays the videos itself.
  if (isTutorialsPlace || (isVideoDue && tutorial === 'combined')) {
    return { setUpLevel: false, then: 'tutorial' };
  }
  return { setUpLevel: true, then: 'play' };
}

const areas = new Map([
  ['SOLVARO_ATTENTION_TRAINING', 'attention'],
  ['SOLVARO_MEMORY_TRAINING', 'memory'],
  ['SOLVARO_REASONING_TRAINING', 'reasoning'],
  ['SOLVARO_COORDINATION_TRAINING', 'motor'],
  ['SOLVARO_PERCEPTION_TRAINING', 'perception'],
]);

/**
 * Names the colours ("yard-card--<area>") and the flower ("flower-<area>.svg") of a programme.
 * The personal programme has no area of its own.
 */
export function areaOfProgramme(typeKey: string): string | undefined {
  return areas.get(typeKey);
}

/** In which kind of run a training game was played. */
export enum SessionType {
  singleTask,
  singleTaskFreePlay,
  regularTrainingSession,
  levelOverrideTrainingSession,
  study,
  customTrainingSession,
}

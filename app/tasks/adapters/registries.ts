import { AssessmentTaskAdapterV1, TrainingTaskAdapterV1 } from '../../core/model/catalogue';
import { AssessmentTaskAdapter } from './assessment-task-adapter';
import { TrainingTaskAdapter } from './training-task-adapter';

// Each call makes a new adapter, for one run: keep it. Keys that are in no list of tasks get none.

export function assessmentTaskAdapterWithKey(key: string): AssessmentTaskAdapter | undefined {
  return AssessmentTaskAdapterV1.taskWithKey(key) && new AssessmentTaskAdapter(key);
}

export function trainingTaskAdapterWithKey(key: string): TrainingTaskAdapter | undefined {
  return TrainingTaskAdapterV1.taskWithKey(key) && new TrainingTaskAdapter(key);
}

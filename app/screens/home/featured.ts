import { TrainingSessionType } from '../../core/model/programmes';
import { RemoteConfigService } from '../../core/remote-config.service';
import { TrainingTaskAdapterV1 } from '../../core/model/catalogue';
import { areaOfProgramme } from '../cards/programme-area';
import { SpaCatalogue } from '../relaxation/spa-catalogue';

/** What home puts first. The keys are set from afar, so they may name something this app lacks. */
export interface Featured {
  readonly taskKey: string;
  readonly trainingSessionType: TrainingSessionType;
  readonly spaSectionKey: string;
}

export function readFeatured(remoteConfig: RemoteConfigService): Featured {
  const { featuredTaskKey, featuredTrainingSessionKey, featuredSpaSectionKey } = remoteConfig;
  return {
    taskKey: TrainingTaskAdapterV1.taskWithKey(featuredTaskKey)
      ? featuredTaskKey
      : remoteConfig.defaultFeaturedTaskKey,
    trainingSessionType: new TrainingSessionType(
      areaOfProgramme(featuredTrainingSessionKey)
        ? featuredTrainingSessionKey
        : remoteConfig.defaultFeaturedTrainingSessionKey,
    ),
    spaSectionKey: SpaCatalogue.some(({ key }) => key === featuredSpaSectionKey)
      ? featuredSpaSectionKey
      : remoteConfig.defaultFeaturedSpaSectionKey,
  };
}

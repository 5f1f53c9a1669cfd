import type { ModelStore } from '#task-framework/scene3d/model-store';
import type { Pictures } from './signs';

/** What the things on the court are made with. */
export interface Props {
  readonly models: ModelStore;
  readonly pictures: Pictures;
  /** Of the trails behind balls. */
  readonly trail: pc.StandardMaterial;
}

import type { TaskActions } from '#host-contract/task-actions';

type Callback =
  | 'whenAlert'
  | 'whenInitAccuracy'
  | 'whenAccuracy'
  | 'whenLoadingProgress'
  | 'whenLoadingFinished'
  | 'whenLoadingFailed'
  | 'whenFinish'
  | 'whenAdvance';

/** The host's callbacks. Only the last one may be missing. */
export type TestHost = Required<Pick<TaskActions, Callback>> &
  Pick<TaskActions, 'standaloneResultsFunction'>;

/** Stands in where a test runs by itself. */
export const NO_HOST: TestHost = {
  whenAlert: ({ title, text }, onClose) => {
    window.alert(`${title}\n${text}`);
    onClose?.();
  },
  whenInitAccuracy: () => {},
  whenAccuracy: () => {},
  whenLoadingProgress: (progress) => console.log('Loading Progress', progress),
  whenLoadingFinished: () => console.log('Game loaded'),
  whenLoadingFailed: () => console.log('Files are missing'),
  whenFinish: () => console.log('Finish'),
  whenAdvance: () => console.log('Advance'),
};

/** All widgets by the names that games know. With this index a game carries every one of them: import the single file. */
export { Form } from './form';
export { Button } from './button';
export { Key } from './key';
export { ScrollableBar } from './scrollable-bar';
export { Timer } from './timer';
export { Transition } from './transition';
export { Joycon } from './joycon';
export { TouchHint as Touch } from './touch';
export { LifePanel } from './life-panel';
export { ProgressionBar } from './progression-bar';
export { GeneralBar } from './general-bar';
export { NoticeCard as Notification } from './notification';

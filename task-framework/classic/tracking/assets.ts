import type { AssetDescription } from '../../task-folder/assets';

/** The files that all tracking tests have. Their drawings are in `art.ts`. */
export const TRACKING_ASSETS = {
  joystick_back: { type: 'image', path: '/assets/img/essential/joystick_back.png' },
  joystick_front: { type: 'image', path: '/assets/img/essential/joystick_front.png' },
  soundFailContinous: { type: 'audio', path: '/assets/sound/soundFailContinous.mp3' },
} satisfies Record<string, AssetDescription>;

import type { Art } from '#task-framework/task-folder/art';
import { CARD_ART } from '#task-framework/task-folder/card-art';

export default {
  backgroundImage: `<svg xmlns="http://www.w3.org/2000/svg" width="960" height="540"><defs><linearGradient id="sky" x2="0" y2="1"><stop stop-color="#C8F5D7"/><stop offset="1" stop-color="#F0F0DC"/></linearGradient></defs><path fill="url(#sky)" d="M0 0H960V540H0Z"/></svg>`,
  hint: { icon: 'fluent-emoji-flat:light-bulb', frame: 96 },
  ...CARD_ART,
  // The one that points in tutorials.
  hand: { packageFile: '../task-framework/tutorials/hand.svg' },
} satisfies Art;

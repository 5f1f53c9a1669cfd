import type { Art } from '#task-framework/task-folder/art';

export default {
  // The tip of the finger is where the hint of a touch has it, 145 px from the left and 65 px from the top.
  hand: { icon: 'fluent-emoji-flat:backhand-index-pointing-up', frame: 308, size: 203 },
  heart: { icon: 'fluent-emoji-flat:red-heart', frame: 64 },
  snowflake: { icon: 'fluent-emoji-flat:snowflake', frame: 256 },
} satisfies Art;

import {
  decimal,
  defineLevels,
  flag,
  list,
  optional,
  text,
  whole,
} from '#task-framework/task-folder/levels';

/**
 * What players have painted is stored by places in this list: it may only grow at its end.
 * The drawings have these colours, too.
 */
const PALETTE = [
  '#FBE56A',
  '#FFBB01',
  '#F0883C',
  '#EF8470',
  '#C8453B',
  '#F7B8C6',
  '#B04A8B',
  '#977DD1',
  '#4FBEDC',
  '#1F6FA8',
  '#00615C',
  '#47A66B',
  '#B7D96B',
  '#FFFFFF',
];

/** Each position needs a drawing, which is named by its two numbers. */
export const levelsConfig = defineLevels({
  level: {
    /** The player sees a coloured model first. */
    timemandaladisplay: optional(flag()),
    /** The model shows each colour of `palette` as its counterpart in `paletteinvert`. */
    colorinvert: optional(flag()),
    /** Other pictures light up between the model and the painting. */
    neutralstimuli: optional(flag()),
    palette: list(text()),
    paletteinvert: optional(list(text())),
  },
  sublevel: {
    /** Seconds. */
    timemandaladisplay: optional(decimal(0)),
    /** The model shows twice, the second time with so many shapes in other colours. */
    numberofdifferences: optional(whole(0)),
  },
  // The last four are those of the relaxation section.
  levels: [{ palette: PALETTE, sublevels: [{}, {}, {}, {}, {}, {}] }],
});

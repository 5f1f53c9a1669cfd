// Paints a breathing exercise and writes the frames to its output, four bytes a pixel: see video.ts.
import { argv, stdout } from 'node:process';
import { createCanvas } from '@napi-rs/canvas';
import type { Exercise } from '../../relaxation/item';
import { FORMATS, FRAMES_PER_SECOND, type Format, paintFrame, secondsOf } from './breathing-frame';

const format = argv[2] as Format;
const exercise = JSON.parse(argv[3]) as Exercise;
const { width, height } = FORMATS[format];
const canvas = createCanvas(width, height);
const context = canvas.getContext('2d');

for (let frame = 0; frame < FRAMES_PER_SECOND * secondsOf(exercise); frame++) {
  paintFrame(context, exercise, format, frame / FRAMES_PER_SECOND);
  // These are the canvas's own pixels: they must have gone before the next frame is painted.
  // Frames are freed between turns of the event loop, and on Windows writing takes no turn.
  await new Promise((goOn) => stdout.write(canvas.data(), () => setImmediate(goOn)));
}

import ffmpeg from '@ffmpeg-installer/ffmpeg';
import { type ChildProcess, spawn } from 'node:child_process';
import { randomUUID } from 'node:crypto';
import { mkdir, readFile, rm } from 'node:fs/promises';
import { join } from 'node:path';
import { createCanvas } from '@napi-rs/canvas';
import sharp from 'sharp';
import type { Exercise } from '../../relaxation/item';
import { CACHE, ROOT } from '../tasks/places';
import { FORMATS, FRAMES_PER_SECOND, type Format, paintFrame } from './breathing-frame';

/** The video as H.264. One process paints the frames, another one encodes them meanwhile. */
export async function videoFile(exercise: Exercise, format: Format): Promise<Uint8Array> {
  const { width, height } = FORMATS[format];
  await mkdir(CACHE, { recursive: true });
  // The encoder moves the index to the front at the end, so it needs a real file.
  const draft = join(CACHE, `${randomUUID()}.mp4`);

  const painting = [
    '--import',
    'tsx',
    'tools/media/paint-video.ts',
    format,
    JSON.stringify(exercise),
  ];
  const painter = spawn(process.execPath, painting, {
    cwd: ROOT,
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  const bt709 = ['-colorspace', 'bt709', '-color_primaries', 'bt709', '-color_trc', 'bt709'];
  const encoder = spawn(
    ffmpeg.path,
    [
      ...['-loglevel', 'error', '-f', 'rawvideo', '-pix_fmt', 'rgba'],
      ...[
        '-video_size',
        `${width}x${height}`,
        '-framerate',
        `${FRAMES_PER_SECOND}`,
        '-i',
        'pipe:0',
      ],
      ...['-vf', 'scale=out_color_matrix=bt709:out_range=tv,format=yuv420p', ...bt709],
      ...[
        '-c:v',
        'libx264',
        '-crf',
        '24',
        '-preset',
        'slow',
        '-tune',
        'animation',
        '-threads',
        '2',
      ],
      ...['-movflags', '+faststart', draft],
    ],
    { stdio: [painter.stdout, 'inherit', 'inherit'] },
  );
  try {
    await Promise.all([ended(painter, 'painter'), ended(encoder, 'encoder')]);
    return await readFile(draft);
  } finally {
    await rm(draft, { force: true });
  }
}

function ended(child: ChildProcess, name: string): Promise<void> {
  return new Promise((done, fail) => {
    child.once('error', fail);
    child.once('exit', (code) =>
      code === 0 ? done() : fail(new Error(`The ${name} of the video ended with ${code}`)),
    );
  });
}

/** The first frame, shown until the video plays. */
export function posterFile(exercise: Exercise, format: Format): Promise<Uint8Array> {
  const { width, height } = FORMATS[format];
  const canvas = createCanvas(width, height);
  paintFrame(canvas.getContext('2d'), exercise, format, 0);
  return sharp(canvas.toBuffer('image/png')).png({ palette: true, quality: 95 }).toBuffer();
}

/*
 * Feeds small pieces of task code to the parser and checks what it reads out of them. The first
 * test compares the demands of the code with a folder that lacks most of them, and expects the
 * exact messages in order. The second follows a registered class through its bases. The code is
 * only parsed, never run, so names such as `canvas` needn't exist.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, expect, it } from 'vitest';
import { membersOfTask, missingThings, readDemands } from './code-demands';

const folder = mkdtempSync(join(tmpdir(), 'code-'));
afterAll(() => rmSync(folder, { recursive: true }));

const sourceOf = (code: string) => {
  // The ending matters, as other files are skipped by the parser. A random name keeps the samples
  // apart.
  const path = join(folder, `${Math.random()}.ts`);
  writeFileSync(path, code);
  return [path];
};

it('names what the code asks for and the folder lacks', async () => {
  const demands = await readDemands(
    sourceOf(`class Game extends Canvas2DTask {
      declare soundPop: GameSound;
      onCreate() {
        getText(this.languageBundle, 'TEXT_GO');
        getText(this.languageBundle, 'STOP');
        this.scene.add.image(0, 0, 'atlas', 'bud');
        this.scene.add.image(0, 0, 'atlas', 'bee');
        this.scene.textures.addCanvas('drawn', canvas);
        this.scene.add.sprite(0, 0, 'drawn').setTexture('meadow');
        place.add(pc.Vec3.UP, new pc.ParticleEmitter());
      }
    }
    class Tutorial extends QuorvTutorial<Game> {
      create() { this.addSteps([{ explain: 'TEXT_WELCOME' }, { explain: 'TEXT_' + name }]); }
    }`),
  );
  const atlas = { id: 'atlas', type: 'atlas', path: 'img/a.png', additionalPath: 'img/a.json' };
  const table = Buffer.from(JSON.stringify({ frames: { bud: {} } }));
  const files = new Map([['img/a.json', table]]);
  // What is absent counts too: TEXT_GO and "bud" exist, "drawn" is made by the code itself, and
  // "TEXT_" is only the start of a key. KEY_TUTORIAL and TEXT_NEXT come from extending
  // `QuorvTutorial`.
  expect(missingThings(demands, [atlas], { TEXT_GO: 'Go' }, files)).toEqual([
    'texts/en.json lacks STOP',
    'texts/en.json lacks KEY_TUTORIAL',
    'texts/en.json lacks TEXT_NEXT',
    'texts/en.json lacks TEXT_WELCOME',
    'assets.ts has no sound "soundPop"',
    'tools/engine/playcanvas.js leaves out ParticleEmitter: add it there',
    'the atlas "atlas" lacks "bee"',
    'assets.ts has no picture "meadow"',
  ]);
});

it('knows the members of a task from all its bases', async () => {
  const members = await membersOfTask(
    sourceOf(`class Other { unrelated = 1 }
      class Task { timer: Clock; constructor(readonly sound: Switch) {} }
      function onEngine(Base) { return class extends Base { get stage() {} } }
      class Canvas extends onEngine(Task) { get game() {} }
      class Game extends Canvas { declare soundPop: GameSound; startTrial() {} }
      registerTask('GAME', Game);`),
  );
  // `stage` is found through the function that makes a class, and `sound` through the constructor.
  // `unrelated` belongs to no base, and `soundPop` is left out for its type.
  expect([...members].sort()).toEqual(['game', 'sound', 'stage', 'startTrial', 'timer']);
});

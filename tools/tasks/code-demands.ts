import { readFileSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import ts from 'typescript';
import type { TextTable } from '#task-framework/task-folder/texts';
import { placeOf } from './asset-files';
import type { Files } from './files';
import { ROOT } from './places';
import type { Asset } from './task-folder';

/** What a task's code names in plain text and its folder must hold. */
export interface CodeDemands {
  texts: Set<string>;
  sounds: Set<string>;
  pictures: { texture: string; frame?: string }[];
  /** Textures that the code draws by itself. */
  drawn: Set<string>;
  /** Parts of the 3D engine. */
  engineParts: Set<string>;
}

const TEXT_CALLS = ['getText', 'getReplacedText'];
/** Steps of tutorials, popups and forms name their texts by keys like these. */
const TEXT_KEY = /^(KEY|TEXT|TOOLTIP|TUTORIAL)_\w*[A-Z\d]$/;
/** What the framework's own parts of a tutorial say. */
const TUTORIAL_TEXTS = ['KEY_TUTORIAL', 'TEXT_NEXT'];
const DRAWING_CALLS = ['addCanvas', 'createCanvas', 'generateTexture', 'addDynamicTexture'];
const SOUND_TYPE = 'GameSound';

/** Calls that show a picture, with the place of the texture among their values. The frame comes after it. */
const PICTURE_CALLS: Readonly<Record<string, number>> = {
  addPiece: 3,
  image: 2,
  nineslice: 2,
  setTexture: 0,
  sprite: 2,
  tileSprite: 4,
};

export async function readDemands(sources: readonly string[]): Promise<CodeDemands> {
  const demands: CodeDemands = {
    texts: new Set(),
    sounds: new Set(),
    pictures: [],
    drawn: new Set(),
    engineParts: new Set(),
  };
  for (const source of await parse(sources)) visit(source, demands);
  return demands;
}

function visit(node: ts.Node, demands: CodeDemands) {
  if (ts.isCallExpression(node)) readCall(node, demands);
  if (ts.isStringLiteralLike(node) && TEXT_KEY.test(node.text)) demands.texts.add(node.text);
  if (ts.isExpressionWithTypeArguments(node) && node.expression.getText() === 'QuorvTutorial') {
    TUTORIAL_TEXTS.forEach((key) => demands.texts.add(key));
  }
  if (ts.isPropertyDeclaration(node) && node.type?.getText() === SOUND_TYPE) {
    demands.sounds.add(node.name.getText());
  }
  if (ts.isPropertyAccessExpression(node) && node.expression.getText() === 'pc') {
    demands.engineParts.add(node.name.text);
  }
  node.forEachChild((child) => visit(child, demands));
}

function readCall({ expression, arguments: values }: ts.CallExpression, demands: CodeDemands) {
  const name = ts.isPropertyAccessExpression(expression)
    ? expression.name.text
    : ts.isIdentifier(expression) && expression.text;
  if (!name) return;

  const textAt = (place: number) => {
    const value = values[place];
    return value && ts.isStringLiteralLike(value) ? value.text : undefined;
  };
  const firstText = values.find(ts.isStringLiteralLike)?.text;
  if (TEXT_CALLS.includes(name) && firstText) demands.texts.add(firstText);
  if (DRAWING_CALLS.includes(name) && firstText) demands.drawn.add(firstText);
  if (Object.hasOwn(PICTURE_CALLS, name)) {
    const texture = textAt(PICTURE_CALLS[name]);
    if (texture) demands.pictures.push({ texture, frame: textAt(PICTURE_CALLS[name] + 1) });
  }
}

/**
 * The members of the class that the entry registers and of all its bases. Sounds become members under their ids:
 * one named as a member would replace it.
 */
export async function membersOfTask(sources: readonly string[]): Promise<Set<string>> {
  const declarations = new Map<string, ts.Node>();
  const waiting: string[] = [];
  const look = (node: ts.Node) => {
    if ((ts.isClassDeclaration(node) || ts.isFunctionDeclaration(node)) && node.name) {
      declarations.set(node.name.text, node);
    }
    if (ts.isCallExpression(node) && node.expression.getText() === 'registerTask') {
      waiting.push(node.arguments[1].getText());
    }
    node.forEachChild(look);
  };
  (await parse(sources)).forEach(look);

  const members = new Set<string>();
  const visit = (node: ts.Node) => {
    if (ts.isClassLike(node)) {
      namesOfMembers(node).forEach((name) => members.add(name));
      waiting.push(...basesOf(node));
    }
    node.forEachChild(visit);
  };
  for (let name = waiting.pop(); name; name = waiting.pop()) {
    const declaration = declarations.get(name);
    declarations.delete(name);
    if (declaration) visit(declaration);
  }
  return members;
}

function namesOfMembers({ members }: ts.ClassLikeDeclaration): string[] {
  return members.flatMap((member) => {
    if (ts.isConstructorDeclaration(member)) {
      return member.parameters
        .filter((value) => ts.isParameterPropertyDeclaration(value, member))
        .map((value) => value.name.getText());
    }
    const isSound = ts.isPropertyDeclaration(member) && member.type?.getText() === SOUND_TYPE;
    return member.name && !isSound ? [member.name.getText()] : [];
  });
}

/** `extends onPhaser(GameTask)` names a function that makes a class, and the base of that. */
function basesOf({ heritageClauses }: ts.ClassLikeDeclaration): string[] {
  const base = heritageClauses?.find(({ token }) => token === ts.SyntaxKind.ExtendsKeyword);
  return base?.types[0].expression.getText().match(/\w+/g) ?? [];
}

/** The 3D engine is a build of its own with the parts that are listed here. */
const engineEntry = readFileSync(join(ROOT, 'tools/engine/playcanvas.js'), 'utf8');

/** What the code asks for and the task lacks, in words. */
export function missingThings(
  { texts, sounds, pictures, drawn, engineParts }: CodeDemands,
  assets: readonly Asset[],
  english: TextTable,
  files: Files,
): string[] {
  const faults: string[] = [];
  for (const key of texts) {
    if (!Object.hasOwn(english, key)) faults.push(`texts/en.json lacks ${key}`);
  }
  for (const id of sounds) {
    const isThere = assets.some((asset) => asset.id === id && asset.type === 'audio');
    if (!isThere) faults.push(`assets.ts has no sound "${id}"`);
  }
  for (const part of engineParts) {
    const isThere = new RegExp(`^  ${part},$`, 'm').test(engineEntry);
    if (!isThere) faults.push(`tools/engine/playcanvas.js leaves out ${part}: add it there`);
  }
  for (const { texture, frame } of pictures) {
    if (drawn.has(texture)) continue;
    const asset = assets.find(({ id }) => id === texture);
    if (!asset) faults.push(`assets.ts has no picture "${texture}"`);
    else if (frame && asset.additionalPath) {
      const table = files.get(placeOf(asset.additionalPath));
      if (table && !hasFrame(table, frame)) faults.push(`the atlas "${texture}" lacks "${frame}"`);
    }
  }
  return [...new Set(faults)];
}

function hasFrame(table: Uint8Array, frame: string): boolean {
  const { frames } = JSON.parse(Buffer.from(table).toString()) as { frames: object };
  return Object.hasOwn(frames, frame);
}

/** Most sources belong to the framework, and so to all tasks. */
const parsed = new Map<string, ts.SourceFile>();

const parse = (sources: readonly string[]) =>
  Promise.all(
    sources
      .filter((path) => path.endsWith('.ts'))
      .map(async (path) => {
        const text = await readFile(path, 'utf8');
        const known = parsed.get(path);
        if (known?.text === text) return known;
        const source = ts.createSourceFile(path, text, ts.ScriptTarget.Latest, true);
        parsed.set(path, source);
        return source;
      }),
  );

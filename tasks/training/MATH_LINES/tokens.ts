import type { Point } from '#task-framework/core/screen-points';
import { getRandom, random, randomBelow, sample } from '#task-framework/core/random';

export const FORMS = ['cuadrado', 'circulo', 'triangulo', 'hexagono'] as const;
export const COLORS = ['amarillo', 'rojo', 'azul', 'verde'] as const;
export type Form = (typeof FORMS)[number];
export type Color = (typeof COLORS)[number];

/** The side of a token's picture. */
export const TOKEN_SIZE = 83.3;

export interface Look {
  form: Form;
  color: Color;
}

/** A numbered token, on the track, in the cannon or in the air. */
export interface Token extends Look, Point {
  number: number;
  /** Its place on the track. What is seen of it, at x and y, follows one step later. */
  positionInPath: number;
  /** It has left the gate. */
  moving: boolean;
  /** Shots fly through it. */
  isFaded?: boolean;
}

/** What tokens look like in one trial. */
export interface Looks {
  possibleForm: readonly Form[];
  possibleColor: readonly Color[];
  /** By number, for what belongs to the number; the rest is drawn for each token. */
  fichas: readonly Partial<Look>[];
}

export interface LookOptions {
  targetNumber: number;
  forms: number;
  colors: number;
  linkFormToNumber?: boolean;
  linkColorToNumber?: boolean;
}

export function drawLooks(options: LookOptions): Looks {
  const possibleForm = sample(FORMS, options.forms);
  const possibleColor = sample(COLORS, options.colors);
  const fichas = Array.from({ length: options.targetNumber }, () => ({
    ...(options.linkFormToNumber && { form: getRandom(possibleForm) }),
    ...(options.linkColorToNumber && { color: getRandom(possibleColor) }),
  }));
  return { possibleForm, possibleColor, fichas };
}

export function newToken(number: number, looks: Looks, place: Point, positionInPath = 0): Token {
  return {
    number,
    form: getRandom(looks.possibleForm)!,
    color: getRandom(looks.possibleColor)!,
    ...looks.fichas[number - 1],
    x: place.x,
    y: place.y,
    positionInPath,
    moving: false,
  };
}

const MOST_DRAWS = 50;

/** A number for the track that doesn't make the target with the line's last token. */
export function lineNumber(targetNumber: number, last: Token | undefined): number {
  let number = 0;
  for (let draws = 0; draws < MOST_DRAWS; draws++) {
    number = random(1, targetNumber - 1);
    if (number + (last?.number ?? 0) !== targetNumber) break;
  }
  return number;
}

/** A number for the cannon: it makes the target with some token of the line. */
export function loadedNumber(targetNumber: number, line: readonly Token[]): number {
  if (line.length === 0) return 1 + randomBelow(targetNumber - 1);
  return targetNumber - line[random(0, line.length - 1)].number;
}

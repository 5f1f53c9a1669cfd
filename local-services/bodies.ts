import type { FastifyTypeProvider } from 'fastify';

/** A JSON schema that remembers the type of what it lets through. */
export interface Schema<T> {
  readonly type?: string;
  /** Never set: it carries the type. */
  readonly passes?: T;
}

/** Lets the handlers see a body as its schema describes it. */
export interface SchemaTypes extends FastifyTypeProvider {
  validator: this['schema'] extends Schema<infer T> ? T : unknown;
}

type Fields = Record<string, Schema<unknown>>;
type Passed<F extends Fields> = { [K in keyof F]: F[K] extends Schema<infer T> ? T : never };

export const text: Schema<string> = { type: 'string' };
export const number: Schema<number> = { type: 'number' };
export const flag: Schema<boolean> = { type: 'boolean' };
export const anyRecord: Schema<Record<string, unknown>> = { type: 'object' };

/** Further fields pass, too: apps of other versions may send more. */
export function record<F extends Fields, O extends Fields = Record<never, never>>(
  required: F,
  optional?: O,
): Schema<Passed<F> & Partial<Passed<O>>> {
  const properties = { ...required, ...optional };
  return { type: 'object', required: Object.keys(required), properties } as Schema<never>;
}

export function listOf<T>(items: Schema<T>): Schema<T[]> {
  return { type: 'array', items } as Schema<T[]>;
}

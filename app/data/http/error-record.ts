/** How every failed request ends: plain data that can be logged, without address, headers or body. */
export interface ErrorRecord {
  /** The server's own code or text, null when it gave none. */
  error: unknown;
  status: number;
  statusText: string;
  /** The user-account API adds fields to some codes. */
  [field: string]: unknown;
}

export const connectionFailed = 598;

/** Whether the server was never reached. The native layer may also say 3. */
export const meansNoConnection = (status: unknown) => status === connectionFailed || status === 3;

export function errorRecord(
  status: number,
  statusText: string,
  error: unknown = null,
): ErrorRecord {
  return { error, status, statusText };
}

export function noConnection(status = connectionFailed): ErrorRecord {
  return errorRecord(status, '', 'No connection to the server');
}

/** For an answer that makes no sense, whatever its status says. */
export function unexpectedAnswer(error = 'The server answered something else'): ErrorRecord {
  return errorRecord(200, 'OK', error);
}

/** The failure that an answer tells in its body, if any. */
export function toldError(
  answer: unknown,
  status: number,
  statusText: string,
): ErrorRecord | undefined {
  const { error = null } = (answer ?? {}) as { error?: unknown };
  if (error === null || error === false) return undefined;
  return { status, statusText, ...(answer as { error: unknown }) };
}

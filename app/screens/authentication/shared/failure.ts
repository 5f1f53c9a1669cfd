import { meansNoConnection } from '../../../data/http/error-record';

/** What a screen needs to know of a failed request to choose its words. */
export interface Failure {
  /** The number that the user-account API gives its errors. */
  code?: number;
  /** 3 or 598 when the server was never reached. */
  status?: number;
  /** Something was thrown that no request reports: a fault in the program. */
  isException: boolean;
}

export function readFailure(error: unknown): Failure {
  const { error: code, status, stack } = Object(error) as Record<string, unknown>;
  return {
    code: typeof code === 'number' ? code : undefined,
    status: typeof status === 'number' ? status : undefined,
    isException: stack !== undefined,
  };
}

/** For screens that speak of the connection in each of these cases. */
export function isConnectionFailure({ status, isException }: Failure): boolean {
  return meansNoConnection(status) || isException;
}

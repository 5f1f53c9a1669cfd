import { connectionFailed, meansNoConnection } from '../../data/http/error-record';
import { Failure } from '../authentication/shared/failure';

const refusedDetails: Record<number, string> = {
  1013: 'DETAILS_ERROR_INPUTS_DESCRIPTION_1013',
  1203: 'REGISTRATION_ERROR_EMAIL_NOT_CORRECT_DESCRIPTION',
  1502: 'REGISTRATION_ERROR_EMAIL_NOT_FREE_DESCRIPTION',
};
const wrongCurrentPassword = 1603;

/** What the alert says when details were not saved, as text keys. */
export function detailsAlert({ code = 0, status, isException }: Failure) {
  if (status === 3 || isException) {
    const title = 'REQUEST_CONNECTION_ERROR';
    return { title, description: `${title}_DESCRIPTION` };
  }
  const other =
    status === connectionFailed
      ? 'DETAILS_SAVE_ERROR_DESCRIPTION_598'
      : 'DETAILS_ERROR_INPUTS_DESCRIPTION';
  return { title: 'DETAILS_ERROR_INPUTS', description: refusedDetails[code] ?? other };
}

export function passwordAlertDescription({ code, status }: Failure): string {
  if (code === wrongCurrentPassword) return 'DETAILS_ERROR_INPUTS_PASSWORD_DESCRIPTION_1603';
  if (meansNoConnection(status)) return 'PASSWORD_SAVE_ERROR_598';
  return 'DETAILS_ERROR_INPUTS_DESCRIPTION';
}

import { expect, it } from 'vitest';
import { readFailure } from '../authentication/shared/failure';
import { detailsAlert, passwordAlertDescription } from './save-failures';

it.each([
  { error: 'No connection', status: 3, says: 'REQUEST_CONNECTION_ERROR_DESCRIPTION' },
  { error: 'No connection', status: 598, says: 'DETAILS_SAVE_ERROR_DESCRIPTION_598' },
  { error: 1013, status: 200, says: 'DETAILS_ERROR_INPUTS_DESCRIPTION_1013' },
  { error: 1203, status: 200, says: 'REGISTRATION_ERROR_EMAIL_NOT_CORRECT_DESCRIPTION' },
  { error: 1502, status: 200, says: 'REGISTRATION_ERROR_EMAIL_NOT_FREE_DESCRIPTION' },
  { error: null, status: 500, says: 'DETAILS_ERROR_INPUTS_DESCRIPTION' },
])('details refused with $error, status $status: $says', ({ says, ...record }) => {
  expect(detailsAlert(readFailure(record)).description).toBe(says);
});

it.each([
  { error: 1603, status: 200, says: 'DETAILS_ERROR_INPUTS_PASSWORD_DESCRIPTION_1603' },
  { error: 'No connection', status: 598, says: 'PASSWORD_SAVE_ERROR_598' },
  { error: 'No connection', status: 3, says: 'PASSWORD_SAVE_ERROR_598' },
  { error: 1301, status: 200, says: 'DETAILS_ERROR_INPUTS_DESCRIPTION' },
])('password refused with $error, status $status: $says', ({ says, ...record }) => {
  expect(passwordAlertDescription(readFailure(record))).toBe(says);
});

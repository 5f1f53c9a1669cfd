import { DomainSessionStorage } from '../shared/domain-session-storage';

/** What was typed on the way in; the welcome screen clears it. */
export const registrationForms = new DomainSessionStorage('qrv-registration-*');

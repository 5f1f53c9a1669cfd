// Keys that the development build shares with the local services. They guard nothing outside this machine.

/** AES key of the session-id tokens: 32 bytes in Base64. */
export const scoringServerTokenKey = 'm+gWpq8kNyd0x5Do1+FtiIT1F6G4RnYRoBQWsqt2gp0=';

export const cloudLogToken = 'local-cloud-log';

export const storefrontAccessToken = 'f970fcc708280d68d4f7c387e890d6a6';

/** The two leaves of the app's symbol, in its square of 100. Both grow from near its lower middle. */
export const NOSTRIL_LEAVES = {
  left: 'M47 92C18 90 6 70 8 38C32 38 48 56 47 92Z',
  right: 'M53 92C82 90 94 70 92 38C68 38 52 56 53 92Z',
};

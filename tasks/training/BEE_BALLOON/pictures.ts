/** For each number of lives there is a holder. */
export const LIVES = [3, 4] as const;

export const SCENARIOS_FOLDER = '/assets/img/kids/scenarios/';

export const scenarioPicture = (id: number | string) => `${SCENARIOS_FOLDER}scenario_${id}.png`;

export const backgroundOf = (level: number) => `/assets/img/kids/background_${level}.jpg`;

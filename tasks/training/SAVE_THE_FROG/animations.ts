const cells = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, i) => from + i);

/** It blinks now and then. */
const SITTING = [3, 3, 3, 3, 4, 4, 4, 3, 3, 3, 4, 4, 3, 3, 3, 3, 4, 4, 3, 3, 3, 3];

/** Name, sheet, cells, cells a second, and whether it goes on for ever. */
const ANIMATIONS: readonly (readonly [string, string, number[], number, boolean])[] = [
  ['ranaNormalAnim', 'ranaNormal', SITTING, 4, true],
  ['ranaSaltoAnim', 'ranaSalto', cells(0, 14), 25, false],
  ['ranaCaerAnim', 'ranaSalto', cells(0, 6), 25, false],
  ['ranaAterrizarAnim', 'ranaSalto', cells(6, 13), 25, false],
  ['ranaGolpeAnim', 'ranaGolpe', cells(0, 3), 30, false],
  ['ranaFinalAnim', 'ranaFinal', cells(0, 3), 4, true],
  ['pajaroAnim', 'pajaro', cells(0, 9), 15, true],
  ['murcielagoAnim', 'murcielago', cells(0, 9), 15, true],
  ['monedaAnim', 'moneda', cells(0, 9), 30, true],
  ['moscaDerechaAnim', 'moscaDerecha', cells(0, 1), 10, true],
  ['moscaEspaldaDerechaAnim', 'moscaEspaldaDerecha', cells(0, 1), 10, true],
];

/** Single pictures in turn: the puffs of a knock, each beginning with another one. */
const PUFFS = {
  clouds: ['nube3', 'nube2', 'nube1'],
  clouds2: ['nube2', 'nube1', 'nube3'],
  clouds3: ['nube1', 'nube3', 'nube2'],
};

export function setupAnimations({ anims }: Phaser.Scene): void {
  for (const [key, sheet, frames, frameRate, isEndless] of ANIMATIONS) {
    const repeat = isEndless ? -1 : 0;
    anims.create({ key, frames: anims.generateFrameNumbers(sheet, { frames }), frameRate, repeat });
  }
  for (const [key, pictures] of Object.entries(PUFFS)) {
    anims.create({
      key,
      frames: pictures.map((name) => ({ key: name })),
      frameRate: 6,
      repeat: -1,
    });
  }
}

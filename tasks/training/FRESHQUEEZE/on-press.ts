/** Lets a picture take presses of a finger or the mouse's first button, at a point of the picture. */
export const onPress = (
  picture: Phaser.GameObjects.Image,
  run: (point: { x: number; y: number }) => void,
): Phaser.GameObjects.Image =>
  picture
    .setInteractive({ cursor: 'pointer' })
    .on('pointerdown', (pointer: Phaser.Input.Pointer, x: number, y: number) => {
      if (pointer.leftButtonDown()) run({ x, y });
    });

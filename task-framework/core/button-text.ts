/** Adds a bold text to the scene, centred on a button whatever the button's own origin. */
export function addButtonText(
  scene: Phaser.Scene,
  button: Phaser.GameObjects.Components.GetBounds,
  text: string,
  color = '#ffffff',
  fontSize = 40,
): Phaser.GameObjects.Text {
  const { x, y } = button.getCenter();
  const style = { fontFamily: 'Lato', fontStyle: 'bold', fontSize, color, align: 'center' };
  return scene.add.text(x, y, text, style).setOrigin(0.5);
}

/** Seven samples of silence. Played when a screen opens, they wake up the sound of some phones. */
export function silentSound(sampleRate: number): string {
  const bytes = new DataView(new ArrayBuffer(53));
  const text = (at: number, letters: string) =>
    [...letters].forEach((letter, i) => bytes.setUint8(at + i, letter.charCodeAt(0)));
  const samples = 7;

  text(0, 'RIFF');
  bytes.setUint32(4, 36 + samples, true);
  text(8, 'WAVEfmt ');
  bytes.setUint32(16, 16, true);
  bytes.setUint16(20, 1, true); // PCM
  bytes.setUint16(22, 1, true); // One channel
  bytes.setUint32(24, sampleRate, true);
  bytes.setUint32(28, sampleRate, true);
  bytes.setUint16(32, 1, true);
  bytes.setUint16(34, 8, true); // Bits per sample
  text(36, 'data');
  bytes.setUint32(40, samples, true);
  for (let i = 0; i < samples; i++) bytes.setUint8(44 + i, 128);

  const binary = String.fromCharCode(...new Uint8Array(bytes.buffer));
  return `data:audio/wav;base64,${btoa(binary)}`;
}

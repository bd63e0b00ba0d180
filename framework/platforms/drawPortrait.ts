const SIZE = 100;

/** Draws a picture for an invented player: the first letter of the name on a colour of its own. Returns a data URL. */
export function drawPortrait(name: string): string {
  const canvas = Object.assign(document.createElement('canvas'), { width: SIZE, height: SIZE });
  const pen = canvas.getContext('2d')!;
  pen.fillStyle = `hsl(${[...name].reduce((sum, letter) => sum + 47 * letter.charCodeAt(0), 0) % 360} 60% 55%)`;
  pen.fillRect(0, 0, SIZE, SIZE);
  pen.fillStyle = '#fff';
  pen.font = `bold ${SIZE / 2}px sans-serif`;
  pen.textAlign = 'center';
  pen.textBaseline = 'middle';
  pen.fillText(name.slice(0, 1), SIZE / 2, SIZE / 2);
  return canvas.toDataURL();
}

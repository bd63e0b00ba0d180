import { vertical } from '../draw/gradients';

export const colours: Record<string, [light: string, dark: string, edge: string]> = {
  r: ['#ff8b8b', '#e0453f', '#8f2320'],
  g: ['#b4ec74', '#55b52c', '#2f7a17'],
  b: ['#8ad6ff', '#2f8fe0', '#1f5f9e'],
  y: ['#ffe27a', '#f2a92c', '#a8661a'],
};

/** A rounded stone with a thick lower edge and a gloss, like the game's buttons. */
export const drawStone = ([light, dark, edge]: (typeof colours)[string]) =>
  `<rect x="6" y="10" width="96" height="94" rx="30" fill="${edge}"/>` +
  `<rect x="6" y="4" width="96" height="90" rx="30" fill="${vertical(light, dark)}"/>` +
  '<ellipse cx="42" cy="24" rx="24" ry="9" fill="#fff" fill-opacity=".55"/>';

import { radial } from './gradients';

/** Dark on grass, and not green on the cream panels of windows, which show the same pictures. */
const SHADE = '#36321f';

/** The soft shadow under a thing that stands on the ground, around (x, y). */
export function contactShadow(x: number, y: number, width: number, { opacity = 0.38, color = SHADE } = {}): string {
  const paint = radial([
    { color, opacity },
    { at: 0.55, color, opacity: opacity * 0.75 },
    { color, opacity: 0 },
  ]);
  return `<ellipse cx="${x}" cy="${y}" rx="${width / 2}" ry="${width / 4}" fill="${paint}"/>`;
}

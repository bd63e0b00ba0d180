import { turnHue } from '../draw/colors';
import { emojiAt } from '../draw/emoji';
import { radial, vertical } from '../draw/gradients';
import { bust } from './portraits';

/** Draws an object in a square box centred on (x, y). */
export type Thing = (x: number, y: number, size: number) => string;

/** Rubies are red everywhere. */
const red = turnHue(145, { saturation: 1.05 });

/** Currencies and rewards, shared by counters, shops and flying icons. */
export const things = {
  ruby: (x, y, size) => emojiAt('gem-stone', { x, y, size: size * 1.06, recolour: red }),
  energy: (x, y, size) => emojiAt('high-voltage', { x, y, size: size * 1.06 }),
  coin: (x, y, size) => emojiAt('coin', { x, y, size: size * 1.02 }),
  exp: (x, y, size) => emojiAt('star', { x, y, size: size * 1.04 }),
  wand: (x, y, size) => emojiAt('crossed-swords', { x, y, size }),
  worker: (x, y, size) => emojiAt('carpentry-saw', { x, y, size }),
  gnome: (x, y, size) => bust('worker', x, y + size / 2, size * 0.96),
  lock: (x, y, size) => emojiAt('locked', { x, y, size }),
  clock: (x, y, size) => clock(x, y, size),
  check: (x, y, size) => check(x, y, size, ['#2f7a17', '#6fcf3a', '#b6f07c']),
  /** A white check mark, for the game to tint. */
  whiteCheck: (x, y, size) => check(x, y, size, ['#858585', '#e6e6e6', '#ffffff']),
} satisfies Record<string, Thing>;

/** Draws several copies as a heap, the last one in front. */
export function heap(thing: Thing, places: [x: number, y: number, size: number][]): string {
  return places.map(([x, y, size]) => thing(x, y, size)).join('');
}

function clock(x: number, y: number, size: number): string {
  const r = size * 0.44;
  const hand = (dx: number, dy: number) =>
    `<path d="M${x} ${y}L${x + dx * r} ${y + dy * r}" stroke="#34416b" stroke-width="${r * 0.17}" stroke-linecap="round"/>`;
  return (
    `<circle cx="${x}" cy="${y + r * 0.07}" r="${r * 1.06}" fill="#1f5f9e"/>` +
    `<circle cx="${x}" cy="${y}" r="${r}" fill="${vertical('#8ad6ff', '#2f8fe0')}"/>` +
    `<circle cx="${x}" cy="${y}" r="${r * 0.76}" fill="${vertical('#ffffff', '#dcefff')}"/>` +
    hand(0, -0.52) +
    hand(0.38, 0.2) +
    `<circle cx="${x}" cy="${y}" r="${r * 0.11}" fill="#e0453f"/>`
  );
}

/** The check mark for completed things. The colours are those of its edge, its body and its gloss. */
function check(x: number, y: number, size: number, [edge, body, gloss]: readonly [string, string, string]): string {
  const p = (dx: number, dy: number) => `${x + dx * size} ${y + dy * size}`;
  const line = `M${p(-0.3, 0.02)}L${p(-0.08, 0.24)}L${p(0.32, -0.24)}`;
  const stroke = (color: string, width: number, shift = 0) =>
    `<path d="${line}" transform="translate(0 ${shift})" fill="none" stroke="${color}" stroke-width="${size * width}" ` +
    'stroke-linecap="round" stroke-linejoin="round"/>';
  // A gradient on a stroke would follow the bounding box of the line, so light and shade are two strokes.
  return stroke(edge, 0.27, size * 0.03) + stroke(body, 0.17) + stroke(gloss, 0.05, -size * 0.04);
}

/** A soft radial glow. */
export function glow(x: number, y: number, radius: number, color: string, opacity = 0.9): string {
  const paint = radial([
    { color: '#ffffff', opacity },
    { at: 0.35, color, opacity: opacity * 0.8 },
    { color, opacity: 0 },
  ]);
  return `<circle cx="${x}" cy="${y}" r="${radius}" fill="${paint}"/>`;
}

/** Rays of light around a centre, tapering outwards. */
export function rays(x: number, y: number, radius: number, color: string, { count = 12, opacity = 0.6 } = {}): string {
  const paint = radial([
    { color, opacity },
    { color, opacity: 0 },
  ]);
  const wedge = (index: number) => {
    const at = (turn: number) => {
      const angle = ((index + turn) / count) * 2 * Math.PI;
      return `${(x + Math.cos(angle) * radius).toFixed(1)} ${(y + Math.sin(angle) * radius).toFixed(1)}`;
    };
    return `M${x} ${y}L${at(-0.22)}L${at(0.22)}Z`;
  };
  return `<path d="${Array.from({ length: count }, (_, index) => wedge(index)).join('')}" fill="${paint}"/>`;
}

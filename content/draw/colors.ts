/** A colour: hue from 0 to 360, saturation and lightness from 0 to 1. */
export interface Hsl {
  h: number;
  s: number;
  l: number;
}

/** Replaces a colour of an image. */
export type Recolour = (color: Hsl) => Hsl;

/** Rotates all hues by some degrees. `saturation` and `lightness` are factors. */
export function turnHue(degrees: number, { saturation = 1, lightness = 1 } = {}): Recolour {
  return ({ h, s, l }) => ({ h: (h + degrees + 360) % 360, s: clamp(s * saturation), l: clamp(l * lightness) });
}

/** Gives all colours the same hue and keeps their lightness: a silver helmet becomes a golden one. */
export function dye(color: string, { saturation = 1, lightness = 1 } = {}): Recolour {
  const target = toHsl(color);
  return ({ l }) => ({ h: target.h, s: clamp(target.s * saturation), l: clamp(l * lightness) });
}

/** Applies a change only to colours in a range of hues, for example only to the leaves. */
export function within(from: number, to: number, change: Recolour): Recolour {
  return (color) => {
    const inside = from <= to ? color.h >= from && color.h <= to : color.h >= from || color.h <= to;
    return inside && color.s > 0.08 ? change(color) : color;
  };
}

/** Interpolates between two colours: 0 returns the first, 1 the second. */
export function mix(first: string, second: string, fraction: number): string {
  const [a, b] = [channels(first), channels(second)];
  return toHex(a.map((value, index) => value + (b[index]! - value) * fraction));
}

export const lighten = (color: string, fraction: number) => mix(color, '#ffffff', fraction);
export const darken = (color: string, fraction: number) => mix(color, '#1a0f2e', fraction);

/** Applies a change to a colour of the form #rgb, #rrggbb or #rrggbbaa. */
export function recolourHex(color: string, change: Recolour): string {
  const alpha = color.length === 9 ? color.slice(7) : '';
  return toHex(toRgb(change(toHsl(color)))) + alpha;
}

/** Like `recolourHex`, for the colour channels of SVG filters, which are numbers from 0 to 1. */
export function recolourFractions(fractions: readonly number[], change: Recolour): number[] {
  const hex = toHex(fractions.map((fraction) => clamp(fraction) * 255));
  return channels(recolourHex(hex, change)).map((value) => +(value / 255).toFixed(4));
}

function channels(color: string): number[] {
  const digits = color.slice(1);
  const long = digits.length < 6 ? [...digits].map((digit) => digit + digit).join('') : digits;
  return [0, 2, 4].map((start) => Number.parseInt(long.slice(start, start + 2), 16));
}

const toHex = (rgb: readonly number[]) =>
  `#${rgb
    .map((value) =>
      Math.round(clamp(value / 255) * 255)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`;

const clamp = (value: number) => Math.min(1, Math.max(0, value));

function toHsl(color: string): Hsl {
  const [r, g, b] = channels(color).map((value) => value / 255) as [number, number, number];
  const max = Math.max(r, g, b);
  const range = max - Math.min(r, g, b);
  const l = max - range / 2;
  if (!range) return { h: 0, s: 0, l };
  const sector = max === r ? ((g - b) / range + 6) % 6 : max === g ? (b - r) / range + 2 : (r - g) / range + 4;
  return { h: sector * 60, s: range / (1 - Math.abs(2 * l - 1)), l };
}

function toRgb({ h, s, l }: Hsl): number[] {
  const reach = s * Math.min(l, 1 - l);
  return [0, 8, 4].map((offset) => {
    const turn = (offset + h / 30) % 12;
    return (l - reach * Math.max(-1, Math.min(turn - 3, 9 - turn, 1))) * 255;
  });
}

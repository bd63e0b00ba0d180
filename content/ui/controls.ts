/*
 * Draws the raised buttons and symbols that other pictures are built from, as SVG strings. Both
 * button shapes stack a dark outline, an edge, a face with a gradient and a gloss, and show the
 * pressed state by moving the face down and darkening it. The outer size stays the same, so the
 * two images can be swapped in place. Colours come from buttonColours; a string from sign can be
 * passed to roundButton as its symbol.
 */
import { darken, lighten } from '../draw/colors';
import { vertical } from '../draw/gradients';
import { palette, type Shade } from '../draw/palette';
import { type Box, inset, rounded } from '../draw/plates';
import type { Picture } from '../source';

/**
 * Measures are in the units of the box. Keep radius above 3, because the inner layers use radius -
 * 3.
 */
export interface ButtonStyle {
  /**
   * Gradient of the face, upper colour first.
   */
  shade: Shade;
  /**
   * Colour of the thick part below the face; its outline is a darker tone of it.
   */
  edge: string;
  radius: number;
  /** Height of the thick lower edge. The pressed state is drawn this much lower. */
  edgeHeight?: number;
}

/**
 * Holds no radius, so the same entries serve roundButton directly and ButtonStyle once a radius is
 * added.
 */
export const buttonColours = {
  green: { shade: palette.green, edge: palette.greenEdge },
  blue: { shade: palette.blue, edge: palette.blueEdge },
  red: { shade: palette.red, edge: palette.redEdge },
  gold: { shade: palette.gold, edge: palette.goldEdge },
  grey: { shade: palette.grey, edge: palette.greyEdge },
} as const;

/** Draws a button with a thick lower edge, a light rim and a gloss. */
export function button(box: Box, { shade, edge, radius, edgeHeight = 9 }: ButtonStyle, pressed = false): string {
  // Pressing leaves 3 of the edge visible: with the default 9, the button sinks by 6.
  const sunk = pressed ? edgeHeight - 3 : 0;
  // The height shrinks by what y gains, so the lower end stays where it was.
  const whole = { ...box, y: box.y + sunk, height: box.height - sunk };
  // Adding back what the edge lost keeps the face's height. In a box 108 high it is 108 - 3 - 12 =
  // 93 at rest and 102 - 3 - 6 = 93 when pressed.
  const top = inset(whole, 3, 3 + edgeHeight - sunk);
  const [from, to] = pressed ? [darken(shade[0], 0.08), darken(shade[1], 0.08)] : shade;
  const gloss = { x: top.x + 9, y: top.y + 5, width: top.width - 18, height: top.height * 0.3 };
  return (
    rounded(whole, radius, darken(edge, 0.18)) +
    rounded(inset(whole, 3), radius - 3, edge) +
    rounded(top, radius - 3, lighten(from, 0.45)) +
    rounded({ ...top, y: top.y + 3, height: top.height - 3 }, radius - 3, vertical(from, to)) +
    rounded(gloss, gloss.height / 2, vertical({ color: '#fff', opacity: 0.5 }, { color: '#fff', opacity: 0.14 }))
  );
}

/** Creates the normal and the pressed image of a button. */
export function buttonPair(
  key: string,
  pressedKey: string,
  size: { width: number; height: number },
  style: ButtonStyle,
): Picture[] {
  // Both images share one box; button makes the pressed one sink inside it.
  const box = { x: 0, y: 0, ...size };
  return [
    { key, ...size, svg: () => button(box, style) },
    { key: pressedKey, ...size, svg: () => button(box, style, true) },
  ];
}

/** Creates a round button with a symbol on it. */
export function roundButton(
  x: number,
  y: number,
  size: number,
  { shade, edge }: { shade: Shade; edge: string },
  sign = '',
  pressed = false,
): string {
  const r = size / 2;
  // Only face, gloss and symbol move by this, 3.18 for a size of 106. The rings around them stay.
  const drop = pressed ? size * 0.03 : 0;
  const [from, to] = pressed ? [darken(shade[0], 0.1), darken(shade[1], 0.1)] : shade;
  return (
    `<circle cx="${x}" cy="${y}" r="${r}" fill="${darken(edge, 0.15)}"/>` +
    `<circle cx="${x}" cy="${y - size * 0.015}" r="${r * 0.95}" fill="#ffffff"/>` +
    `<circle cx="${x}" cy="${y}" r="${r * 0.84}" fill="${edge}"/>` +
    `<circle cx="${x}" cy="${y - size * 0.025 + drop}" r="${r * 0.8}" fill="${vertical(from, to)}"/>` +
    `<ellipse cx="${x}" cy="${y - r * 0.42 + drop}" rx="${r * 0.56}" ry="${r * 0.26}" fill="${vertical({ color: '#fff', opacity: 0.55 }, { color: '#fff', opacity: 0.08 })}"/>` +
    `<g transform="translate(0 ${drop})">${sign}</g>`
  );
}

/** Draws a stroked symbol, such as a cross or an arrow, with a dark lower edge. */
export function sign(path: string, width: number, { color = '#ffffff', shade = '#00000040', drop = 0.3 } = {}): string {
  const stroke = (paint: string, shift: number) =>
    `<path d="${path}" transform="translate(0 ${shift})" fill="none" stroke="${paint}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
  // The shade comes first, so that the symbol covers it except for a strip below. A width of 10
  // shifts it by 3.
  return stroke(shade, width * drop) + stroke(color, 0);
}

/*
 * Draws dialogue panels, name plates, speech bubbles, tooltips and their tails. The bodies are
 * stacked rounded rectangles: an outline first, then smaller layers with smaller radii. Tails are
 * separate pictures whose colours must match the body they touch, so change both together. The
 * list at the end spreads the pictures over three bundles.
 */
import { vertical } from '../draw/gradients';
import { palette } from '../draw/palette';
import { boxOf, inset, rounded } from '../draw/plates';
import type { BundleSource } from '../source';
import { picture } from './picture';

/** The dialogue panel at the lower edge of the screen. */
function panel(): string {
  const whole = boxOf(180, 180);
  // From the outside in: line, frame, line, white rim, paper. The paper starts at y 18 instead of
  // 14 and ends at 18 + 141 = 159, so the white rim shows only along the top.
  return (
    rounded(whole, 52, palette.line) +
    rounded(inset(whole, 0, 7), 52, vertical(...palette.frame)) +
    rounded(inset(whole, 10, 17), 43, palette.line) +
    rounded(inset(whole, 14, 21), 39, '#ffffff') +
    rounded({ ...inset(whole, 14, 21), y: 18, height: 141 }, 39, vertical('#fffdf6', '#fbe9c6'))
  );
}

/** A small speech bubble. */
function bubble(): string {
  // The radius drops from 40 to 35 with the inset of 5, which keeps the outline even around the
  // upper corners.
  const whole = boxOf(120, 110);
  return rounded(whole, 40, '#b9762f') + rounded(inset(whole, 5, 10), 35, vertical('#ffffff', '#fff6e2'));
}

/** The panel's tail, which points at the speaker. */
const panelTip = () => `<path d="M0 60Q16 36 4 6Q2 -2 12 2Q54 22 84 60Z" fill="${palette.frame[0]}"/>`;

/** Shown below a text when another one follows. */
function goOn(): string {
  // The thick stroke makes the round corners and adds 10 on every side, so x from 14 to 70 covers
  // 4 to 80 of the 84. An inset narrows the triangle and raises its point but leaves the top line,
  // so the blue face has a dark rim only at the sides and below.
  const triangle = (inset: number, down: number, fill: string) =>
    `<path d="M${14 + inset} ${14 + down}H${70 - inset}L42 ${48 - inset + down}Z" fill="${fill}" stroke="${fill}" stroke-width="20" stroke-linejoin="round"/>`;
  return (
    triangle(0, 4, palette.blueEdge) + triangle(0, 0, palette.blueEdge) + triangle(5, 0, vertical(...palette.blue))
  );
}

/**
 * The blue layer starts at y 8, 4 below the light one, and ends at 8 + 67 = 75. This leaves a
 * light line along the top.
 */
function nameplate(): string {
  const whole = boxOf(150, 84);
  return (
    rounded(whole, 36, palette.blueEdge) +
    rounded(inset(whole, 4, 9), 32, '#a5ddff') +
    rounded({ ...inset(whole, 4, 9), y: 8, height: 67 }, 32, vertical(...palette.blue))
  );
}

/**
 * The lower colour of the gradient, #fff1d3, is also the fill of one of the tooltip arrows; keep
 * the two alike.
 */
function tip(): string {
  const whole = boxOf(90, 90);
  return rounded(whole, 28, '#b9762f') + rounded(inset(whole, 4, 8), 24, vertical('#ffffff', '#fff1d3'));
}

/** Tails of speech bubbles, drawn pointing down; the game rotates them. They overlap the bubble's outline. */
const tipArrow = (color: string, shade = '#b9762f') =>
  `<path d="M0 0H52L31 27Q26 33 21 27Z" fill="${shade}"/><path d="M6 0H46L29 22Q26 26 23 22Z" fill="${color}"/>`;

export const dialoguePictures: BundleSource[] = [
  {
    bundle: 'dialogues',
    pictures: [
      picture('bg_png', 180, 180, panel),
      picture('dialogue_name', 150, 84, nameplate),
      picture('arrow_png', 84, 60, panelTip),
      picture('go_on_png', 84, 66, goOn),
    ],
  },
  { bundle: 'dialogues_minimal', pictures: [picture('bg_minimal_png', 120, 110, bubble)] },
  {
    bundle: 'tooltip',
    pictures: [
      picture('tooltip_bg_png', 90, 90, tip),
      picture('tooltip_arrow_png', 52, 32, () => tipArrow('#fff7e6')),
      picture('tooltip_shadow_arrow_png', 52, 32, () => tipArrow('#fff1d3', '#a4642a')),
    ],
  },
];

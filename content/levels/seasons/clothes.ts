import { emojiAt } from '../../draw/emoji';
import { vertical } from '../../draw/gradients';
import type { Draw, Part } from '../../skeletons/rig/figure';

interface Piece {
  draw: Draw;
  /** The drawing in the wardrobe, if it is another one. */
  icon?: Draw;
  /** The hero's stone that wears the piece. `at` is the position on the hero. */
  on: 'low' | 'middle' | 'head';
  at: readonly [number, number];
  size: number;
  turn?: number;
  isBehind?: boolean;
}

const art =
  (name: string): Draw =>
  () =>
    emojiAt(name, { x: 0, y: 0, size: 100.3 });

const pair =
  (name: string, distance: number): Draw =>
  () =>
    emojiAt(name, { x: -distance, y: 0, size: 74.3, flip: true }) + emojiAt(name, { x: distance, y: 0, size: 74.3 });

const cape: Draw = () =>
  `<path d="M-34 -50Q-66 10 -60 52Q-30 62 0 52Q30 62 60 52Q66 10 34 -50Z" fill="#7a1830"/>` +
  `<path d="M-34 -52Q-62 6 -56 46Q-28 56 0 46Q28 56 56 46Q62 6 34 -52Z" fill="${vertical('#ff6b7d', '#c02a48')}"/>`;

/** The pieces of the hero's wardrobe, in the order in which players win them. */
const pieces: readonly Piece[] = [
  { draw: pair('hiking-boot', 36), on: 'low', at: [0, 222], size: 1.25 },
  { draw: art('scarf'), on: 'middle', at: [4, -46], size: 1.05 },
  { draw: art('glasses'), on: 'head', at: [0, -138], size: 1.15 },
  { draw: art('sports-medal'), on: 'middle', at: [-34, 16], size: 0.66 },
  { draw: pair('gloves', 72), icon: art('gloves'), on: 'middle', at: [0, 12], size: 1.15 },
  { draw: art('backpack'), on: 'middle', at: [92, 62], size: 0.95 },
  { draw: art('rosette'), on: 'middle', at: [38, 12], size: 0.56 },
  { draw: art('closed-umbrella'), on: 'low', at: [-112, 96], size: 1.2, turn: 12 },
  { draw: art('hibiscus'), on: 'head', at: [62, -188], size: 0.62 },
  { draw: art('handbag'), on: 'low', at: [106, 176], size: 0.8 },
  { draw: art('top-hat'), on: 'head', at: [-4, -228], size: 1.15, turn: 6 },
  { draw: cape, on: 'middle', at: [0, 60], size: 2.3, isBehind: true },
];

/** The stones of which the hero consists. `size` also scales the clothes on the stone. */
const stones = { low: { y: 150, size: 1.9 }, middle: { y: 0, size: 1.6 }, head: { y: -132, size: 1.45 } };

function toPart({ on, at: [x, y], size, turn }: Piece, index: number): Part {
  const stone = stones[on];
  const at = [x / stone.size, stone.y + (y - stone.y) / stone.size] as const;
  return { name: `piece${index + 1}`, on, at, size: size / stone.size, turn };
}
const listParts = (isBehind: boolean) =>
  pieces.flatMap((piece, index) => (Boolean(piece.isBehind) === isBehind ? toPart(piece, index) : []));

/** The places of the clothes on the hero. The skins fill them. */
export const clothes = { behind: listParts(true), before: listParts(false) };

/** A skin for each number of pieces: "skin_3" wears the first three. */
export const outfits = Object.fromEntries(
  Array.from({ length: pieces.length + 1 }, (_, amount) => [
    `skin_${amount}`,
    Object.fromEntries(pieces.slice(0, amount).map(({ draw }, index) => [`piece${index + 1}`, draw])),
  ]),
);

export const listIcons = (): Draw[] => pieces.map(({ draw, icon = draw }) => icon);

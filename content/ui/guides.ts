/*
 * Draws the pictures of the guide window as SVG markup. Each picture pairs a key and a canvas size
 * with a function that returns the markup, so the coordinates in that function refer to that
 * canvas. Markup is joined from back to front: a part that comes later in the string covers the
 * earlier ones. The small helpers are constants and stand above the list, because one of them runs
 * while the list is being built. The two larger scenes are function declarations, which may stand
 * below it.
 */
import { boulder } from '../art/boulder';
import { emojiAt } from '../draw/emoji';
import { vertical } from '../draw/gradients';
import { palette } from '../draw/palette';
import { boxOf, inset, rounded } from '../draw/plates';
import { people } from '../skeletons/people/people';
import type { BundleSource } from '../source';
import { fill, groove } from './bars';
import { hand } from './hand';
import { letter } from './marks';
import { picture } from './picture';
import { bust, figure, soldier } from './portraits';
import { glow, rays, things } from './things';
import { ground, unit } from './unitPiece';

/** Background of a guide card: dark blue, so that glows stand out on it. */
function card(): string {
  // All four plates derive from this box. The radii of the two inner ones shrink by the first
  // inset distance, 52 - 9 = 43 and 52 - 13 = 39, which keeps the rounded corners parallel. Change
  // an inset and its radius together.
  const whole = boxOf(180, 180);
  return (
    rounded(whole, 52, '#141b38') +
    rounded(inset(whole, 0, 7), 52, vertical(...palette.frame)) +
    rounded(inset(whole, 9, 16), 43, '#1b2550') +
    rounded(inset(whole, 13, 20), 39, vertical('#5a78c9', '#33478c'))
  );
}

/**
 * Called directly in the list, not from inside a drawing function, so it has to be initialised
 * before the list. The centre 190 is half of the 380 canvas, and 186 stays just below that half so
 * that the rays end inside the picture.
 */
const light = (key: string, color: string) =>
  picture(
    key,
    380,
    380,
    () => rays(190, 190, 186, color, { count: 16, opacity: 0.55 }) + glow(190, 190, 170, color, 0.75),
  );

/** Four-pointed sparkles. */
export const sparks = (places: [number, number, number][]) =>
  places
    .map(([x, y, size]) => {
      // The size is the distance from tip to opposite tip, and the inner corners lie a ninth of it
      // from the centre on both axes. The entry [40, 60, 40] has tips at x 20 and 60 and at y 40
      // and 80, with inner corners about 4.4 away from the centre.
      const [long, short] = [size / 2, size / 9];
      // Starts at the top tip and goes clockwise, a tip and an inner corner in turn. Breaking that
      // alternation would make the outline cross itself.
      const shape = `M${x} ${y - long}L${x + short} ${y - short}L${x + long} ${y}L${x + short} ${y + short}L${x} ${y + long}L${x - short} ${y + short}L${x - long} ${y}L${x - short} ${y - short}Z`;
      // The glow comes first so that it stays behind the star. The stroke has the fill's colour
      // and round joins: it blunts the tips and widens the star by half the stroke, about 1.4 for
      // size 40.
      return `${glow(x, y, size * 0.42, '#fff3b8', 0.7)}<path d="${shape}" fill="#ffffff" stroke="#ffffff" stroke-width="${size / 14}" stroke-linejoin="round"/>`;
    })
    .join('');

/** The curved arrow between two cards. */
const swing = (flip: boolean) => {
  // Shaft and open head are one path, so both get the same colour and width. The y argument shifts
  // the whole path down, or up when negative.
  const line = (color: string, width: number, y: number) =>
    `<path d="M14 ${62 + y}Q60 ${10 + y} 112 ${40 + y}M88 ${20 + y}L114 ${41 + y}L84 ${60 + y}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
  // The brown line is 9 wider than the yellow one and lies 4 lower. Along a level stretch it
  // therefore shows 8.5 below the yellow line and 0.5 above it, which reads as thickness.
  const arrow = line('#8a4a10', 24, 4) + line('#ffd45a', 15, 0);
  // The flip maps y to 88 - y, with 88 being the picture's height, so the arrow stays on its
  // canvas. The brown line needs -4 here because the flip reverses the shift: its start at 58
  // lands on 30, which is 4 below the yellow start at 26. With +4 the edge would appear on the
  // upper side.
  return flip
    ? `<g transform="translate(0 88) scale(1 -1)">${line('#8a4a10', 24, -4)}${line('#ffd45a', 15, 0)}</g>`
    : arrow;
};

const up = (x: number, y: number, size: number) => {
  // The head fills the upper half and the shaft the lower one, with the shaft 2/5 of the size
  // wide. At size 44 the arrow reaches 22 from its centre each way, so the three at x 32, 90 and
  // 148 cover 10 to 54, 68 to 112 and 126 to 170, before the stroke.
  const [half, neck] = [size / 2, size / 5];
  return `<path d="M${x} ${y - half}L${x + half} ${y}H${x + neck}V${y + half}H${x - neck}V${y}H${x - half}Z" fill="#ffffff" stroke="#ffffff" stroke-width="${size * 0.1}" stroke-linejoin="round"/>`;
};

const cloud = (x: number, y: number, size: number) => emojiAt('cloud', { x, y, size });

/** A rock of the mine. */
const rock = (x: number, y: number, size: number) =>
  `<g transform="translate(${x} ${y}) scale(${size / 112})">${boulder(0, '#93a0d4')}</g>`;

/**
 * Order matters in the composed scenes. In the opened fog the ground pieces run from the top one
 * to the bottom one, then come the building and the flag, and the clouds go last to cover the
 * borders.
 */
export const guidePictures: BundleSource[] = [
  {
    bundle: 'guidewindow',
    pictures: [
      picture('stage_background', 180, 180, card),
      picture('upper_arrow', 132, 88, () => swing(false)),
      picture('lower_arrow', 132, 88, () => swing(true)),
      light('blue_light', '#7fd4ff'),
      light('yellow_light', '#ffd75e'),
      picture('light_foreground', 260, 200, () =>
        sparks([
          [40, 60, 40],
          [220, 46, 50],
          [130, 24, 30],
          [70, 160, 34],
          [196, 150, 40],
        ]),
      ),
      picture('light_drops', 220, 160, () =>
        sparks([
          [30, 30, 22],
          [96, 60, 26],
          [180, 36, 24],
          [60, 120, 18],
          [150, 124, 22],
        ]),
      ),
      picture('rays', 340, 340, () => rays(170, 170, 168, '#fff3b8', { count: 12, opacity: 0.85 })),
      picture(
        'lit_tile',
        180,
        110,
        () =>
          `<path d="M90 6L174 54L90 102L6 54Z" fill="${vertical('#fff6a8', '#9be15d')}" stroke="#ffffff" stroke-width="6" stroke-linejoin="round"/>`,
      ),
      picture(
        'progress_bar',
        260,
        48,
        () =>
          groove(boxOf(260, 48), 22, ['#c9ad7d', '#d9c198']) +
          fill({ x: 5, y: 5, width: 170, height: 38 }, 18, palette.green),
      ),
      picture('white_arrows', 180, 74, () => [32, 90, 148].map((x) => up(x, 38, 44)).join('')),
      picture(
        'white_plus',
        72,
        72,
        () => '<path d="M36 12V60M12 36H60" stroke="#ffffff" stroke-width="16" stroke-linecap="round"/>',
      ),
      picture('white_up_arrow', 84, 84, () => up(42, 42, 70)),
      picture('crystals', 250, 110, () =>
        [
          [44, 62, 66],
          [206, 62, 66],
          [88, 46, 74],
          [164, 46, 74],
          [125, 62, 86],
        ]
          .map(([x, y, size]) => things.ruby(x!, y!, size!))
          .join(''),
      ),
      picture('hand', 144, 144, hand),
      picture(
        'hiring',
        330,
        290,
        () =>
          figure(people.dwarf, 96, 264, 224) +
          emojiAt('clinking-beer-mugs', { x: 178, y: 84, size: 120 }) +
          soldier(2, 254, 268, 172),
      ),
      picture(
        'merging_soldiers',
        330,
        300,
        () =>
          glow(165, 92, 96, '#ffe27a', 0.8) +
          soldier(3, 165, 176, 164) +
          [62, 165, 268].map((x) => soldier(2, x, 288, 108)).join(''),
      ),
      picture(
        'opened_fog',
        340,
        270,
        () =>
          [
            [170, 140],
            [96, 182],
            [244, 182],
            [170, 224],
          ]
            .map(([x, y]) => ground('green_ground_1', x!, y! + 20, 168))
            .join('') +
          unit('wood4', 170, 176, 110) +
          emojiAt('triangular-flag', { x: 246, y: 140, size: 72 }) +
          [
            [52, 112, 110],
            [290, 104, 104],
            [58, 222, 96],
            [288, 226, 96],
          ]
            .map(([x, y, size]) => cloud(x!, y!, size!))
            .join(''),
      ),
      picture('worker_building', 340, 300, () => unit('wood5', 208, 268, 230) + figure(people.worker, 84, 276, 200)),
      picture('ground', 240, 150, () => ground('green_ground_1', 120, 146, 236)),
      picture(
        'prizes',
        350,
        270,
        () =>
          unit('treasure3', 175, 250, 250) +
          things.energy(60, 110, 100) +
          things.ruby(290, 112, 92) +
          things.exp(176, 44, 84),
      ),
      picture('coins', 240, 240, () => unit('coins8', 120, 236, 228)),
      picture('energy', 240, 240, () => glow(120, 120, 116, '#ffe27a', 0.85) + things.energy(120, 120, 210)),
      picture('rating', 320, 250, () => podium()),
      picture('energy_plant_chest', 200, 180, () => unit('energyplantchest3', 100, 176, 184)),
      picture('coins_plant_chest', 200, 180, () => unit('coinsplantchest3', 100, 176, 184)),
      picture('mine_numbers', 320, 250, () => mineField()),
      picture(
        'mine_rocks',
        320,
        250,
        () =>
          `${rock(110, 150, 170)}<path d="M96 96L116 132L96 156L126 196" fill="none" stroke="#3a4260" stroke-width="9" stroke-linejoin="round" stroke-linecap="round"/>${emojiAt('pick', { x: 214, y: 104, size: 176 })}`,
      ),
      picture(
        'mine_prizes',
        320,
        240,
        () => things.coin(84, 148, 124) + things.energy(236, 140, 130) + things.ruby(160, 98, 136),
      ),
    ],
  },
];

function podium(): string {
  // Steps share the base line y 238, so a greater height only moves the top up: 116 starts at 122,
  // 84 at 154 and 62 at 176. The number sits in the middle of the step.
  const step = (x: number, height: number, place: number, [from, to]: readonly [string, string]) =>
    rounded({ x, y: 238 - height, width: 96, height }, 12, vertical(from, to)) +
    letter(x + 48, 238 - height / 2, 54, String(place));
  // The steps are 96 wide and start at 16, 112 and 208, so they touch without a gap. Each bust is
  // centred on its step and placed 2 below the step's top, as with 124 for the top at 122. A new
  // step height needs a new y for its bust.
  return (
    step(16, 84, 2, ['#dfe6f5', '#9fabc8']) +
    step(208, 62, 3, ['#f0b98a', '#b9713c']) +
    step(112, 116, 1, palette.gold) +
    bust('king', 160, 124, 112) +
    bust('elf', 64, 156, 92) +
    bust('bear', 256, 178, 92)
  );
}

/** A sample of the mine's field: numbers, a flag and closed rocks. */
function mineField(): string {
  const size = 78;
  // Indexed by the cell's number. Index 0 is only a filler, since a cell with 0 gets no text. A
  // digit above 3 in the rows would need another colour here.
  const colors = ['', '#3e71eb', '#38d742', '#db512e'];
  // Hides the imported function of the same name within this scene. The tile's shade follows the
  // number, odd ones being darker, and not the position. The digit's outline is painted under its
  // fill, so the thick stroke does not eat into the digit.
  const ground = (x: number, y: number, bombs: number) =>
    `<rect x="${x - size / 2}" y="${y - size / 2}" width="${size}" height="${size}" fill="${bombs % 2 ? '#e3c598' : '#eed5ab'}"/>` +
    (bombs
      ? `<text x="${x}" y="${y + 18}" font-family="Rubik" font-weight="900" font-size="52" text-anchor="middle" ` +
        `fill="${colors[bombs]}" stroke="#26325a" stroke-width="6" stroke-linejoin="round" paint-order="stroke">${bombs}</text>`
      : '');
  const closed = '#';
  // Each string is a row from the top and each character a column from the left, with the sign for
  // closed cells drawn as a rock.
  const cells = ['12#', '1#3', '012'].flatMap((row, y) =>
    [...row].map((sign, x) => {
      // The middle cell is centred at 160, 124 and its neighbours lie 78 away, so the 3 at the end
      // of the second row lands on 238, 124. The constant tuple type lets the pair be spread into
      // two parameters.
      const place = [160 + (x - 1) * size, 124 + (y - 1) * size] as const;
      return sign === closed ? rock(...place, size * 0.9) : ground(...place, Number(sign));
    }),
  );
  // The frame's plates come before the cells, and its dark inner plate shows around the rocks,
  // which fill 0.9 of a cell and have no tile below. The flag goes last, since it stands on the
  // closed middle cell.
  const frame = { x: 36, y: 0, width: 248, height: 250 };
  return (
    rounded(frame, 20, '#4a2c1c') +
    rounded(inset(frame, 2, 5), 18, '#b97a42') +
    rounded(inset(frame, 8), 8, '#574060') +
    cells.join('') +
    emojiAt('triangular-flag', { x: 164, y: 120, size: 56 })
  );
}

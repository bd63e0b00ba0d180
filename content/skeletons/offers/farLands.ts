/*
 * Shows a small floating piece of the land that is for sale, three by three cells, in front of
 * turning rays. `lands` describes each piece, `drawLand` turns a description into a drawing, and
 * `farLands` offers these drawings as skins of one animated part. The name of a fog is the name of
 * its skin, so whoever shows the figure chooses the land by that name.
 */
import { emojiAt } from '../../draw/emoji';
import { vertical } from '../../draw/gradients';
import { palette } from '../../draw/palette';
import { CELL, RISE } from '../../terrain/cell';
import { cliffs } from '../../terrain/cliffs';
import { decoratorPictures } from '../../terrain/decorators';
import { groundPictures } from '../../terrain/ground';
import { terrains } from '../../terrain/terrains';
import { piece, unit } from '../../ui/unitPiece';
import { act, together } from '../effects/compose';
import { GOLD } from '../effects/lights';
import { shining, twinkles } from '../effects/shine';
import { drift } from '../rig/courses';
import type { Draw, Figure } from '../rig/figure';
import { movement } from '../rig/movement';

/** Cells along each side of the shown land. */
const SIDE = 3;

/**
 * `things` is matched with the cells by index, so an `undefined` is needed to keep a cell empty in
 * the middle of the list. Entries missing at the end also leave their cells empty.
 */
interface FarLand {
  terrain: string;
  /** What stands on the cells, row by row from the back. */
  things: readonly (readonly [name: string, size: number] | undefined)[];
}

/** A piece of each land that is sold for rubies, with what the player finds there, by the name of its fog. */
const lands: Record<string, FarLand> = {
  moneyFog1: {
    terrain: 'purple',
    things: [
      ['violet_tree', 150],
      ['magic_crystals', 130],
      ['lanterns', 120],
      ['hyacinths', 120],
      ['treasure2', 160],
      ['spook_mushrooms', 110],
      ['candies4', 130],
      undefined,
      ['coins5', 120],
    ],
  },
  moneyFog2: {
    terrain: 'sand',
    things: [
      ['palms', 180],
      ['ruins', 130],
      ['parasol', 130],
      ['apple4', 140],
      ['treasure3', 170],
      undefined,
      ['shells', 100],
      undefined,
      ['coins6', 140],
    ],
  },
  moneyFog3: {
    terrain: 'blue',
    things: [
      ['blue_bush', 130],
      ['lotus_pool', 130],
      ['reeds', 130],
      ['corals', 120],
      ['treasure3', 170],
      undefined,
      ['apple4', 140],
      undefined,
      ['coins6', 140],
    ],
  },
  moneyFog4: {
    terrain: 'green',
    things: [
      ['firs', 170],
      ['old_arch', 130],
      ['roses', 120],
      ['apple4', 140],
      ['treasure3', 170],
      undefined,
      ['tulips', 110],
      undefined,
      ['coins7', 140],
    ],
  },
};

/** Draws a unit or a plant of the map, standing on (x, y). */
function thing(name: string, x: number, y: number, size: number): string {
  // Plants of the map take precedence: a name is first looked up with the prefix `decorator_`, and
  // what isn't found there is drawn as a unit.
  const plant = decoratorPictures.find(({ key }) => key === `decorator_${name}`);
  return plant ? piece(plant, x, y, size) : unit(name, x, y, size);
}

/**
 * Nothing is drawn until the returned function is called. The terrain must be a key of `terrains`,
 * since a missing one isn't caught.
 */
const drawLand =
  ({ terrain: name, things }: FarLand): Draw =>
  () => {
    const terrain = terrains[name]!;
    const grounds = groundPictures(terrain);
    // Column and row of each cell in reading order, the same order as `things`: index 5 becomes
    // column 2, row 1.
    const cells = Array.from({ length: SIDE * SIDE }, (_, index) => [index % SIDE, Math.floor(index / SIDE)] as const);
    /** Upper corner of a cell. */
    const place = (column: number, row: number) =>
      [((column - row) * CELL.width) / 2, ((column + row - SIDE) * CELL.height) / 2] as const;
    const at = ([x, y]: readonly [number, number], markup: string) =>
      `<g transform="translate(${x - 87} ${y})">${markup}</g>`;
    // The cliffs belong to places just outside the land. Column 3 runs along its lower right edge
    // and needs the left side of a cell; row 3 runs along the lower left edge and needs the right
    // side.
    const front = Array.from({ length: SIDE }, (_, index) => index);
    // Half of the diamond's width and height. The top of the foam line at -`high` agrees with
    // `place(0, 0)`, whose y is -3 / 2 of a cell's height.
    const [wide, high] = [(SIDE * CELL.width) / 2, (SIDE * CELL.height) / 2];
    // The order is that of painting: sea, foam, cliffs, ground, things. The whole ground comes
    // before the first thing, because otherwise the ground of a later cell would cover a tall tree
    // behind it. The things go from back to front, so nearer ones overlap farther ones.
    return (
      `<ellipse cy="22" rx="306" ry="176" fill="${vertical(...palette.sea)}"/>` +
      `<path d="M0 ${-high}L${wide} 0L0 ${high}L${-wide} 0Z" transform="translate(0 ${RISE.shore})" fill="none" stroke="${palette.foam}" stroke-width="16" stroke-linejoin="round" opacity=".7"/>` +
      front.map((index) => at(place(SIDE, index), cliffs(terrain, { left: RISE.shore }))).join('') +
      front.map((index) => at(place(index, SIDE), cliffs(terrain, { right: RISE.shore }))).join('') +
      cells
        .map(([column, row]) =>
          at(place(column, row), `<g transform="translate(-12 -10)">${grounds[(column + row) % 2]!.svg()}</g>`),
        )
        .join('') +
      cells
        .map(([column, row], index) => {
          const [x, y] = place(column, row);
          // An empty cell falls back to an empty list, which leaves `kind` undefined and adds no
          // markup.
          const [kind, size] = things[index] ?? [];
          return kind ? thing(kind, x, y + 74, size!) : '';
        })
        .join('')
    );
  };

/** Shows a piece of the land that the window sells. Each land has its own skin. */
export function farLands(): Figure {
  const rays = shining(420);
  // Each skin holds one drawing under `land`, which has to equal the name of the part below.
  const draws = Object.fromEntries(Object.entries(lands).map(([fog, land]) => [fog, { land: drawLand(land) }]));
  // The part needs a drawing of its own, for which the first land serves; the skins put the other
  // lands in its place. The clouds start half a delay apart, so they don't drift in step.
  const items = together([
    act('land', draws.moneyFog1!.land, { at: [0, 20], size: 0.8, detail: 0.75 }, { move: drift(0, 4) }),
    ...[
      [-205, 95, 110],
      [205, 100, 120],
    ].map(([x, y, size], index) =>
      act(
        `cloud${index}`,
        () => emojiAt('cloud', { x: 0, y: 0, size: size! }),
        { at: [x!, y!] },
        { move: drift(10, 0, { late: index / 2 }) },
      ),
    ),
    twinkles('-180,-60 150,-110 40,-140 -70,-20', 3, GOLD, 1.4),
  ]);
  return {
    width: 480,
    height: 360,
    parts: [...rays.parts, ...items.parts],
    skins: draws,
    movements: { animation: movement(3, { ...items.moves, wheel: { turn: '0:0/ 3:45' } }) },
  };
}

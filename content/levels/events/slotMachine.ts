import { rewardIcons } from '../../../framework/data/rewards/getDisplayData';
import { BoostersBeforeConfig } from '../../../framework/levels/boosters/BoostersBeforeConfig';
import { emojiAt } from '../../draw/emoji';
import { vertical } from '../../draw/gradients';
import { palette } from '../../draw/palette';
import { rounded } from '../../draw/plates';
import { act, effect, scatter, together } from '../../skeletons/effects/compose';
import { GOLD, goldStar, ray, sparkle } from '../../skeletons/effects/lights';
import { art } from '../../skeletons/icons';
import { breathe, wave } from '../../skeletons/rig/courses';
import type { Draw, Figure } from '../../skeletons/rig/figure';
import { movement } from '../../skeletons/rig/movement';
import { skeleton } from '../../skeletons/rig/skeleton';
import { level, note, play, playLoop, run } from '../../sounds/synth';
import type { BundleSource } from '../../source';
import { buttonColours, roundButton, sign } from '../../ui/controls';
import { picture } from '../../ui/picture';
import { boosterEmojis } from '../../ui/rewards';
import { glow, heap, rays, things } from '../../ui/things';

const SIZE = 1400;
const [WIDTH, HEIGHT] = [680, 780];
const REEL = { width: 170, height: 390, gap: 18, top: 200 };

const lamp = (x: number, y: number) =>
  `<circle cx="${x}" cy="${y}" r="12" fill="#b86f12"/><circle cx="${x}" cy="${y - 1}" r="10" fill="#fff3b8"/>`;

/** A red cabinet with a display, three windows and a shelf for the button. */
function drawCabinet(): string {
  const box = (by: number, paint: string) =>
    rounded({ x: by, y: by, width: WIDTH - 2 * by, height: HEIGHT - 2 * by - (by ? 12 : 0) }, 70 - by, paint);
  const left = (WIDTH - 3 * REEL.width - 2 * REEL.gap) / 2;
  const windows = [0, 1, 2].map((index) => {
    const x = left + index * (REEL.width + REEL.gap);
    const frame = (by: number, paint: string) =>
      rounded(
        { x: x - by, y: REEL.top - by, width: REEL.width + 2 * by, height: REEL.height + 2 * by },
        14 + by,
        paint,
      );
    return (
      frame(8, '#b86f12') +
      frame(5, vertical(...palette.gold)) +
      frame(0, vertical('#d9c9a4', '#fffdf6', '#fffdf6', '#d9c9a4'))
    );
  });
  const middle = REEL.top + REEL.height / 2;
  const arrow = (x: number, way: number) =>
    `<path d="M${x} ${middle}L${x - way * 34} ${middle - 26}V${middle + 26}Z" fill="#ffe27a" stroke="#b86f12" stroke-width="5" stroke-linejoin="round"/>`;
  const lamps = Array.from({ length: 9 }, (_, index) => lamp(80 + index * 65, 38) + lamp(80 + index * 65, 178));
  return (
    box(0, palette.ribbonEdge) +
    box(8, vertical(...palette.gold)) +
    box(20, vertical(...palette.ribbon)) +
    rounded({ x: 60, y: 56, width: 560, height: 104 }, 30, '#5d2fa8') +
    rounded({ x: 66, y: 62, width: 548, height: 92 }, 26, vertical('#33215c', '#5a3a9c')) +
    lamps.join('') +
    windows.join('') +
    arrow(left - 2, 1) +
    arrow(WIDTH - left + 2, -1)
  );
}

const drawHall = () =>
  `<rect width="${SIZE}" height="${SIZE}" fill="${vertical('#46248f', '#6f3fc4', '#3f7be0')}"/>` +
  rays(700, 700, 1100, '#ffe27a', { count: 20, opacity: 0.2 }) +
  glow(700, 700, 600, '#fff3b8', 0.5) +
  [
    // Clear of the controls in the corners, also on very wide screens.
    [260, 540, 120],
    [1170, 510, 130],
    [110, 700, 150],
    [1290, 690, 140],
    [320, 900, 100],
    [1100, 890, 110],
  ]
    .map(([x, y, size], index) =>
      emojiAt(index % 2 ? 'balloon' : 'confetti-ball', { x: x!, y: y!, size: size!, opacity: 0.9 }),
    )
    .join('');

/** Each kind of game has three of these on the reels. */
const boosters = Object.fromEntries(
  Object.keys(BoostersBeforeConfig).map((id) => [id, boosterEmojis[rewardIcons[id]!]!]),
);
const symbol = (key: string, draw: () => string) => picture(key, 130, 130, draw);

const push =
  (colours: (typeof buttonColours)['green' | 'grey'], pressed = false): Draw =>
  () =>
    roundButton(0, 0, 164, colours, sign('M-27 -23A34 34 0 1 1 -33 7M-27 -45V-21H-3', 13), pressed);

/** The button that spins the reels. It is grey without tickets. */
const spinButton = (): Figure => {
  const press = '0:1 0.08:0.92 0.25:1.04 0.4:1';
  return {
    width: 170,
    height: 170,
    parts: [
      { name: 'light', at: [0, 0], draw: () => glow(0, 0, 110, '#d8ffb0', 0.9), detail: 0.4 },
      {
        name: 'button',
        at: [0, 0],
        draw: push(buttonColours.green),
        looks: {
          pressed: push(buttonColours.green, true),
          off: push(buttonColours.grey),
          pressedOff: push(buttonColours.grey, true),
        },
      },
    ],
    movements: {
      idle: movement(1.6, { button: { size: breathe(0.03) }, light: { size: '0:0.9 0.8:1.08 1.6:0.9' } }),
      press: movement(0.4, { button: { show: '0:pressed 0.2:open', size: press } }),
      disabled_idle: movement(1, { button: { show: '0:off' }, light: { fade: '0:0' } }),
      disabled_press: movement(0.4, { button: { show: '0:pressedOff 0.2:off', size: press }, light: { fade: '0:0' } }),
      disabled_transition: movement(0.5, {
        button: { show: '0:open 0.25:off', size: '0:1 0.25:0.9 0.5:1' },
        light: { fade: '0:1 0.25:0' },
      }),
    },
  };
};

/** Colours of the light over a winning symbol, by the symbol's type. */
const shines = { coins: '#ff7aa8', coin: '#ffb0c8', booster_1: '#ffd23c', booster_2: '#7ad8ff', booster_3: '#c79bff' };

const shine = (): Figure => ({
  ...effect([170, 170], 1, [
    act(
      'light',
      () => glow(0, 0, 90, '#ffffff'),
      {},
      { size: '0:0.2 0.3:1.2 1:0.9', fade: '0:0 0.15:0.9 0.6:0.7 1:0' },
    ),
    scatter('spark', sparkle, { count: 8, reach: 85, from: 25, seconds: 0.9, spin: 120, tints: GOLD }),
  ]),
  skins: Object.fromEntries(
    Object.entries(shines).map(([type, colour]) => [type, { light: () => glow(0, 0, 90, colour) }]),
  ),
});

/** A large prize that appears in front of the cabinet, with turning beams behind it. */
function prize(name: string, draw: Draw, skins?: Record<string, Draw>): Figure {
  const wheel = Array.from({ length: 8 }, (_, index) => ({
    name: `ray${index}`,
    on: 'wheel',
    at: [0, 0] as const,
    turn: index * 45,
    size: 1.9,
    draw: ray,
    tint: 'fff0a0',
    detail: 0.6,
  }));
  const { parts, moves } = together([
    act('thing', draw, {}, { size: '0:0 0.25:1.25 0.4:0.95 0.5:1 1.3:1 1.6:0', turn: '0:-25 0.3:8 0.5:0 1.6:0' }),
    scatter('star', goldStar, { count: 12, reach: 290, from: 60, start: 0.2, seconds: 1.2, fall: 60, spin: 220 }),
  ]);
  return {
    width: 600,
    height: 600,
    parts: [{ name: 'wheel', at: [0, 0] }, ...wheel, ...parts],
    movements: {
      [name]: movement(1.6, { ...moves, wheel: { size: '0:0 0.3:1 1.3:1 1.6:0', turn: '0:0/ 1.6:50' } }),
    },
    skins: skins && Object.fromEntries(Object.entries(skins).map(([skin, thing]) => [skin, { thing }])),
  };
}

const rubies = () =>
  heap(things.ruby, [
    [-75, 40, 150],
    [75, 40, 150],
    [0, -45, 150],
    [0, 60, 165],
  ]);

const rules = (): Figure => ({
  width: 560,
  height: 480,
  parts: [
    { name: 'light', at: [0, 0], draw: () => glow(0, 44, 200, '#ffe27a', 0.8), detail: 0.4 },
    { name: 'machine', at: [0, 46], draw: art('slot-machine', 240) },
    { name: 'ticket', at: [-180, 30], draw: art('admission-tickets', 130) },
    { name: 'prize', at: [180, 90], draw: art('wrapped-gift', 120) },
  ],
  movements: {
    animation: movement(3, {
      light: { size: breathe(0.08) },
      machine: { size: breathe(0.03) },
      ticket: { turn: wave(10) },
      prize: { turn: wave(8, { late: 0.3 }) },
    }),
  },
});

export const slotMachine: BundleSource = {
  bundle: 'slot_machine',
  pictures: [
    picture('cabinet', WIDTH, HEIGHT, drawCabinet),
    symbol('coin_png', () => things.ruby(65, 65, 110)),
    symbol('coins_png', () =>
      heap(things.ruby, [
        [38, 72, 70],
        [92, 72, 70],
        [65, 44, 70],
        [65, 88, 74],
      ]),
    ),
    ...Object.entries(boosters).map(([id, name]) =>
      symbol(`booster_${id}_png`, () => emojiAt(name, { x: 65, y: 65, size: 118 })),
    ),
    picture('ticket', 110, 90, () => emojiAt('admission-tickets', { x: 55, y: 45, size: 94 })),
    picture('help', 120, 120, () =>
      roundButton(60, 60, 116, buttonColours.blue, sign('M46 46Q46 32 60 32T74 46Q74 56 60 62V70M60 86V86.5', 11)),
    ),
  ],
  images: [{ key: 'background', width: SIZE, height: SIZE, svg: drawHall, bleeds: true }],
  skeletons: [
    skeleton('rules_json', rules),
    skeleton('button_json', spinButton),
    skeleton('shine_json', shine),
    skeleton('gold_prize_json', () => prize('animation2', rubies)),
    skeleton('boosters_prize_json', () =>
      prize(
        'show_up',
        art(boosters[5]!, 260),
        Object.fromEntries(Object.entries(boosters).map(([id, name]) => [`booster_${id}`, art(name, 260)])),
      ),
    ),
  ],
  sounds: [
    {
      key: 'spin_sfx',
      samples: () =>
        level(play(1.4, [run('marimba', 'C5 E5 G5 C5 E5 G5 C5 E5 G5 C5 E5 G5', 0.1, { gain: 0.3 })]), 0.08),
    },
    {
      key: 'reel_stop_sfx',
      samples: () => level(play(0.3, [note('bass', 'C3'), note('bell', 'C6', { gain: 0.2 })]), 0.12),
    },
    {
      key: 'gold_effect',
      samples: () =>
        level(
          play(1.6, [run('bell', 'C6 E6 G6 C6 E6 G6 C7', 0.08, { gain: 0.3 }), note('horn', 'C5', { length: 0.6 })]),
          0.1,
        ),
    },
    {
      key: 'boosters_effect',
      samples: () =>
        level(
          play(1.5, [run('harp', 'C5 E5 G5 B5 C6 E6', 0.09, { gain: 0.4 }), note('bell', 'G6', { at: 0.55 })]),
          0.1,
        ),
    },
    { key: 'no_reward_effect', samples: () => level(play(0.7, [run('marimba', 'G4 E4', 0.16, { gain: 0.4 })]), 0.09) },
    {
      key: 'music',
      music: true,
      samples: () =>
        level(
          playLoop(
            8,
            [0, 2, 4, 6].flatMap((at, bar) => {
              const [root, chord] = [
                ['C3', 'C5 E5 G5 E5'],
                ['A2', 'A4 C5 E5 C5'],
                ['F2', 'F4 A4 C5 A4'],
                ['G2', 'G4 B4 D5 B4'],
              ][bar]!;
              return [
                note('bass', root!, { at }),
                note('bass', root!, { at: at + 1 }),
                run('marimba', chord!, 0.25, { at, gain: 0.3 }),
                run('harp', chord!, 0.25, { at: at + 1, gain: 0.3 }),
              ];
            }),
            0.25,
          ),
          0.075,
        ),
    },
  ],
};

import { emojiAt } from '../../draw/emoji';
import { vertical } from '../../draw/gradients';
import { palette, type Shade } from '../../draw/palette';
import { plate } from '../../draw/plates';
import { effect, scatter } from '../../skeletons/effects/compose';
import { goldStar, sparkle } from '../../skeletons/effects/lights';
import type { Figure } from '../../skeletons/rig/figure';
import { movement } from '../../skeletons/rig/movement';
import { skeleton } from '../../skeletons/rig/skeleton';
import { level, play, run } from '../../sounds/synth';
import type { BundleSource } from '../../source';
import { picture } from '../../ui/picture';

/** The colours of the combo's levels. */
const TINTS = ['ffe14d', 'ff9d2e', 'ff5a4f'];
const SIDE = 1000;
const GLOW = 85;

/** Light along the edges. The view stretches it over the screen. */
function drawBorder(): string {
  const light = (turn: number) =>
    `<rect x="${-SIDE / 2}" y="${-SIDE / 2 - 4}" width="${SIDE}" height="${GLOW}" transform="rotate(${turn})" fill="${vertical(
      { color: '#fff', opacity: 0.85 },
      { color: '#fff', opacity: 0 },
    )}"/>`;
  return [0, 90, 180, 270].map(light).join('');
}

function border(): Figure {
  const perLevel = TINTS.flatMap((tint, index) => [
    [`c${index + 1}`, movement(0.5, { edge: { fade: '0:0 0.25:1 0.5:0.7', tint: `0:${tint}` } })] as const,
    [`c${index + 1}_idle`, movement(1.6, { edge: { fade: '0:0.7 0.8:0.95 1.6:0.7', tint: `0:${tint}` } })] as const,
  ]);
  return {
    width: SIDE,
    height: SIDE,
    parts: [{ name: 'edge', at: [0, 0], draw: drawBorder, detail: 0.25 }],
    movements: Object.fromEntries(perLevel),
  };
}

/** Sparks that fly to the edges; more with each level. */
function particles(): Figure {
  const sparks = scatter('spark', sparkle, { count: 20, reach: 900, from: 300, seconds: 1.6, size: 2.4, spin: 180 });
  const names = sparks.parts.map(({ name }) => name);
  const perLevel = TINTS.flatMap((tint, index) => {
    const moves = Object.fromEntries(
      names.map((name, place) => [
        name,
        place % TINTS.length <= index ? { ...sparks.moves[name], tint: `0:${tint}` } : { fade: '0:0' },
      ]),
    );
    return [[`c${index + 1}`, movement(1.6, moves)] as const, [`c${index + 1}_idle`, movement(1.6, moves)] as const];
  });
  return { width: SIDE, height: SIDE, parts: sparks.parts, movements: Object.fromEntries(perLevel) };
}

const light = () =>
  effect([120, 120], 0.7, [scatter('star', goldStar, { count: 8, reach: 110, from: 20, seconds: 0.7, spin: 90 })]);

const disc = (key: string, size: number, shade: Shade, edge: string) =>
  picture(key, size, size, () => {
    const r = size / 2;
    return `<circle cx="${r}" cy="${r}" r="${r - 1}" fill="${edge}"/><circle cx="${r}" cy="${r - 2}" r="${r - 5}" fill="${vertical(...shade)}"/>`;
  });
const card = (key: string, name: string) =>
  picture(
    key,
    84,
    108,
    () =>
      plate(
        { x: 2, y: 2, width: 80, height: 102 },
        { radius: 14, shade: ['#ffffff', '#ead9b8'], edge: '#b99b66', edgeHeight: 5 },
      ) + emojiAt(name, { x: 42, y: 50, size: 62 }),
  );

/** The glow of a combo, and the bar that card games have instead. */
export const bundles: BundleSource[] = [
  {
    bundle: 'combo_background',
    pictures: [
      picture('combo_bar', 308, 76, () =>
        plate(
          { x: 2, y: 2, width: 304, height: 72 },
          { radius: 34, shade: palette.counter, line: palette.counterLine },
        ),
      ),
      disc('combo_slot_first', 46, ['#121a36', '#26325a'], '#ffd34f'),
      disc('combo_slot', 42, ['#121a36', '#26325a'], '#4a5b8f'),
      disc('combo_point_first', 46, ['#ffe98a', '#ffb821'], '#c97a14'),
      disc('combo_point', 42, ['#c8f58c', '#55b52c'], '#2f7a17'),
      card('combo_goal_0', 'joker'),
      card('combo_goal_1', 'crown'),
      card('combo_goal', 'wrapped-gift'),
    ],
    skeletons: [
      skeleton('border_json', border),
      skeleton('particles_json', particles),
      skeleton('combo_light_json', light),
    ],
    sounds: [
      {
        key: 'collected_effect',
        samples: () => level(play(0.7, [run('bell', 'E6 G6 C7', 0.08, { gain: 0.3 })]), 0.12),
      },
    ],
  },
];

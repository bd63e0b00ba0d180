import { at, scenePicture } from '../../art/scene';
import { effect, scatter } from '../../skeletons/effects/compose';
import { GOLD, goldStar, sparkle } from '../../skeletons/effects/lights';
import { skeleton } from '../../skeletons/rig/skeleton';
import { level, noise, play, run } from '../../sounds/synth';
import type { BundleSource } from '../../source';
import { buttonColours, buttonPair } from '../../ui/controls';
import { clouds, cloudsLine } from './clouds';
import { flag } from './flag';
import { floating, waves } from './floating';
import { drawLand, drawSite, SEA } from './land/drawLand';
import { lands } from './land/lands';
import { levelButton } from './levelButton';
import { PAGE } from './route';

/** Stars that fly out of the play button when it counts up to the next level. */
const burst = () =>
  effect([700, 400], 0.9, [
    scatter('star', goldStar, { count: 12, reach: 300, from: 90, seconds: 0.8, flat: 0.5, fall: 40, spin: 160 }),
    scatter('spark', sparkle, { count: 10, reach: 230, from: 60, start: 0.1, seconds: 0.7, flat: 0.5, tints: GOLD }),
  ]);

const page = (svg: () => string): BundleSource['images'] => [{ key: 'background', ...PAGE, svg, bleeds: true }];

/** The map of the levels. */
export const bundles: BundleSource[] = [
  ...Object.entries(lands).map(([name, land]) => ({ bundle: `land_${name}`, images: page(() => drawLand(land)) })),
  { bundle: 'episode_coming_soon', images: page(() => drawSite(lands.meadow)) },
  { bundle: 'level', skeletons: [skeleton('level_json', levelButton)] },
  {
    bundle: 'episodes_resources',
    skeletons: [
      skeleton('clouds_json', clouds),
      skeleton('clouds_line_json', cloudsLine),
      skeleton('flag_json', flag),
      skeleton('sailboat_json', floating('sailboat', 150)),
      skeleton('whale_json', floating('spouting-whale', 140)),
      skeleton('islet_json', floating('desert-island', 210)),
      skeleton('waves_json', waves),
      skeleton('play_button_transition_json', burst),
    ],
    pictures: [
      ...buttonPair(
        'play_button_tricky_png',
        'play_button_tricky_on_png',
        { width: 126, height: 108 },
        { ...buttonColours.gold, radius: 36 },
      ),
      scenePicture('builders_png', [
        at('building-construction', 0, 0, 330),
        at('construction-worker', -120, -16, 130),
        at('construction', 130, -10, 90),
      ]),
      scenePicture('pumpkins_png', [at('jack-o-lantern', 0, 0, 150), at('candle', 78, -4, 76)]),
      scenePicture('ghost_png', [at('ghost', 0, 0, 150), at('candy', -76, -6, 60)]),
      scenePicture('roses_png', [at('rose', 0, 0, 150), at('love-letter', 70, -6, 70)]),
      scenePicture('hearts_png', [at('sparkling-heart', 0, 0, 150), at('wrapped-gift', -78, -8, 70)]),
      scenePicture('snowman_png', [at('snowman', 0, 0, 150), at('wrapped-gift', 70, -8, 60)]),
      scenePicture('firs_png', [at('christmas-tree', 0, 0, 190), at('christmas-tree', -76, 8, 120)]),
      scenePicture('rabbit_png', [at('rabbit', 0, 0, 150), at('tulip', 70, -4, 66)]),
      scenePicture('nest_png', [at('nest-with-eggs', 0, 0, 150), at('hatching-chick', 80, -8, 74)]),
    ],
    sounds: [
      {
        key: 'play_button_effect',
        samples: () => level(play(0.9, [run('marimba', 'G5 C6 E6', 0.07, { gain: 0.3 })]), 0.07),
      },
      {
        key: 'pagingscroll',
        samples: () => level(play(0.3, [noise({ length: 0.25, from: 500, to: 1100, narrow: 1.6, attack: 0.1 })]), 0.02),
      },
    ],
    images: [
      {
        key: 'episodes_bg_jpg_0',
        width: 64,
        height: 64,
        svg: () => `<rect width="64" height="64" fill="${SEA}"/>`,
        bleeds: true,
      },
    ],
  },
];

import { emojiAt } from '../../draw/emoji';
import { vertical } from '../../draw/gradients';
import { palette } from '../../draw/palette';
import { sparkles } from '../../skeletons/offers/sparkles';
import { skeleton } from '../../skeletons/rig/skeleton';
import type { BundleSource, Picture } from '../../source';
import { buttonColours, roundButton, sign } from '../../ui/controls';
import { digitPictures } from '../../ui/digits';
import { infinity, menuBarPictures } from '../../ui/menuBar';
import { makeRewardIcons } from '../../ui/rewards';
import { goods, shopPictures } from '../../ui/shop';
import { heap, type Thing, things } from '../../ui/things';
import { unit } from '../../ui/unitPiece';
import { drawInterior } from './interior';
import { risingHearts, shopkeeper } from './skeletons';

const heart: Thing = (x, y, size) => emojiAt('red-heart', { x, y, size });

/** A pack: rubies behind a sweet. */
const pack = (name: string, rubies: string, sweet: string): Picture =>
  goods(`${name}_pack_png`, () => unit(rubies, 128, 228, 190) + emojiAt(sweet, { x: 208, y: 172, size: 124 }));

/** Two stripes of an awning, whose copies hang side by side above the shop. */
const awning: Picture = {
  key: 'awning_png',
  width: 120,
  height: 310,
  svg: () =>
    [palette.ribbon, ['#ffffff', palette.panel[0]]]
      .map(([light, dark], index) => {
        const left = 60 * index;
        const edge = `V278A30 28 0 0 1 ${left} 278Z`;
        return (
          `<path d="M${left} 4H${left + 60}${edge}" transform="translate(0 4)" fill="#000" opacity=".25"/>` +
          `<path d="M${left} 0H${left + 60}${edge}" fill="${vertical(light!, dark!)}"/>`
        );
      })
      .join(''),
};

/** The merge game's images of the lottery. */
const lottery = menuBarPictures.filter(({ bundle }) => bundle === 'lottery');

const emojis = (names: Record<string, string>): Picture[] =>
  Object.entries(names).map(([key, name]) => goods(key, () => emojiAt(name, { x: 150, y: 128, size: 200 })));

/** Images of the products in sales. */
const saleGoods = [
  ...emojis({ cellbooster_png: 'hammer', linebooster_png: 'rocket', colorbooster_png: 'artist-palette' }),
  ...emojis({ level_failed_heart_png: 'red-heart', exp_png: 'star' }),
  // The gold of these games are rubies.
  goods('boosters_sale_coin_png', () => things.ruby(150, 128, 200)),
  goods('life_unlim', () => heart(150, 118, 210) + infinity(150, 126, 130)),
];

/** The shop's images: those of the merge game, with lives and packs. */
export const bundles: BundleSource[] = [
  makeRewardIcons(heart),
  {
    bundle: 'tile_shop',
    images: [{ key: 'interior', width: 1400, height: 1400, svg: drawInterior, bleeds: true }],
    skeletons: [
      skeleton('shop_sparkles_json', sparkles),
      skeleton('shop_lives_animations_json', risingHearts),
      skeleton('shop_person_json', shopkeeper),
    ],
    pictures: [
      ...[...shopPictures, ...digitPictures, ...lottery].flatMap(({ pictures = [] }) => pictures),
      awning,
      goods('refillLives_5_png', () =>
        heap(heart, [
          [82, 92, 88],
          [218, 92, 88],
          [104, 164, 104],
          [196, 164, 104],
          [150, 122, 128],
        ]),
      ),
      goods('unlimitedLives_png', () => heart(150, 118, 210) + infinity(150, 126, 130)),
      goods('askLives_png', () => emojiAt('love-letter', { x: 150, y: 128, size: 210 })),
      ...saleGoods,
      pack('sweet', 'rubies2', 'candy'),
      pack('jam', 'rubies3', 'strawberry'),
      pack('tasty', 'rubies4', 'doughnut'),
      pack('honey', 'rubies5', 'honey-pot'),
      pack('epic', 'rubies6', 'birthday-cake'),
      {
        key: 'tile_stripe_png',
        width: 90,
        height: 60,
        svg: () => '<rect width="90" height="60" rx="22" fill="#8a5a33" opacity=".72"/>',
      },
      {
        key: 'more_button_png',
        width: 120,
        height: 120,
        svg: () => roundButton(60, 60, 116, buttonColours.green, sign('M34 60H86M60 34V86', 16)),
      },
    ],
  },
];

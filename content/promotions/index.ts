import { emojiAt } from '../draw/emoji';
import { vertical } from '../draw/gradients';
import { palette, type Shade } from '../draw/palette';
import { inset, rounded } from '../draw/plates';
import type { BundleSource } from '../source';

interface Poster {
  title: string;
  description: string;
  sky: Shade;
  /** The main figure of the image, and two things beside it. */
  things: [string, string, string];
}

const night: Shade = ['#8a7bff', '#3a2f8f'];
const meadow: Shade = ['#bdf0ff', '#a9e05a'];
const dusk: Shade = ['#ffd9a0', '#ff8f7d'];
const lagoon: Shade = palette.sea;

const posters: Record<string, Poster> = {
  hollowmere: {
    title: 'Hollowmere',
    description: 'Merge three of a kind, wake the heroes and win the island back from the clouds!',
    sky: lagoon,
    things: ['desert-island', 'pineapple', 'crossed-swords'],
  },
  spellbrook: {
    title: 'Spellbrook',
    description: 'Spell words, brew magic and help the young witch through her first year!',
    sky: night,
    things: ['crystal-ball', 'open-book', 'sparkles'],
  },
  whiskertumble: {
    title: 'Whiskertumble',
    description: 'Towers of words, and kittens that love to topple them.',
    sky: meadow,
    things: ['cat-face', 'yarn', 'paw-prints'],
  },
  cardmarrow: {
    title: 'Cardmarrow',
    description: 'A quiet game of patience in a garden that grows with every card.',
    sky: dusk,
    things: ['joker', 'spade-suit', 'heart-suit'],
  },
  laurelrun: {
    title: 'Laurelrun',
    description: 'Find words faster than the others, and win the cup!',
    sky: lagoon,
    things: ['trophy', 'running-shoe', 'sports-medal'],
  },
  reedjaw: {
    title: 'Reedjaw',
    description: 'The crocodile knows many words. Do you know more?',
    sky: meadow,
    things: ['crocodile', 'sheaf-of-rice', 'butterfly'],
  },
  brothline: {
    title: 'Brothline',
    description: 'Cook with letters, and make an old inn beautiful again.',
    sky: dusk,
    things: ['pot-of-food', 'house-with-garden', 'hammer'],
  },
  gumdrift: {
    title: 'Gumdrift',
    description: 'Three sweets in a row, and off they go!',
    sky: ['#ffc6ec', '#ff7fb8'],
    things: ['lollipop', 'candy', 'bubbles'],
  },
  candlewick: {
    title: 'Candlewick',
    description: 'Match the harvest, light the lamps and wake the sleeping farm.',
    sky: night,
    things: ['candle', 'tractor', 'ear-of-corn'],
  },
  mistharbor: {
    title: 'Mistharbor',
    description: 'Match, fight and sail: who has stolen the light of the harbour?',
    sky: lagoon,
    things: ['sailboat', 'anchor', 'octopus'],
  },
  spotwhistle: {
    title: 'Spotwhistle',
    description: 'Two pictures, five differences, and a clock that ticks.',
    sky: meadow,
    things: ['magnifying-glass-tilted-left', 'camera', 'framed-picture'],
  },
  glyphwater: {
    title: 'Glyphwater',
    description: 'Old signs hold the river back. Match them, and let it run!',
    sky: dusk,
    things: ['moai', 'droplet', 'scroll'],
  },
};

const size = { width: 620, height: 360 };

function draw({ sky, things: [hero, left, right] }: Poster): string {
  const box = { x: 0, y: 0, ...size };
  return (
    rounded(box, 40, palette.line) +
    rounded(inset(box, 6), 34, vertical(...sky)) +
    `<ellipse cx="310" cy="300" rx="250" ry="34" fill="#000" opacity=".14"/>` +
    emojiAt(left, { x: 130, y: 220, size: 150, rotate: -8 }) +
    emojiAt(right, { x: 490, y: 220, size: 150, rotate: 8 }) +
    emojiAt(hero, { x: 310, y: 180, size: 250 })
  );
}

/** Adverts for our other games. A language that needs another picture has a bundle of its own. */
export const bundles: BundleSource[] = Object.entries(posters).map(([id, poster]) => ({
  bundle: `promotion_${id}_en`,
  pictures: [{ key: 'image', ...size, svg: () => draw(poster) }],
  jsons: { words_json: () => ({ title: poster.title, description: poster.description }) },
}));

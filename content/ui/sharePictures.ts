import { emojiAt } from '../draw/emoji';
import { vertical } from '../draw/gradients';
import { palette } from '../draw/palette';
import type { BundleSource, Picture } from '../source';

const WIDTH = 1200;
const HEIGHT = 630;

/** Draws an object above a sunlit sea, in the size of the platforms' link previews. */
const post = (key: string, thing: string, small: string): Picture => ({
  key,
  width: WIDTH,
  height: HEIGHT,
  bleeds: true,
  svg: () =>
    `<rect width="${WIDTH}" height="${HEIGHT}" fill="${vertical(...palette.sea)}"/>` +
    `<ellipse cx="600" cy="640" rx="760" ry="190" fill="${vertical(...palette.grass)}"/>` +
    emojiAt('palm-tree', { x: 190, y: 330, size: 360 }) +
    emojiAt('palm-tree', { x: 1020, y: 350, size: 320, flip: true }) +
    emojiAt(thing, { x: 600, y: 310, size: 380 }) +
    emojiAt(small, { x: 790, y: 470, size: 160 }),
});

/** Images of posts and requests, by occasion. Only the platforms load them, by their address. */
export const sharePictures: BundleSource = {
  bundle: 'share_pictures',
  images: [
    post('share', 'house-with-garden', 'waving-hand'),
    post('reward', 'wrapped-gift', 'sparkles'),
    post('victory', 'trophy', 'glowing-star'),
    post('finishEpisode', 'world-map', 'chequered-flag'),
    post('newLeague', 'sports-medal', 'glowing-star'),
    post('dailyCup', 'trophy', 'calendar'),
  ],
};

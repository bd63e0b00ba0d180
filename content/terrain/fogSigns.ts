import { emojiAt } from '../draw/emoji';
import { palette } from '../draw/palette';
import { plate } from '../draw/plates';
import type { Picture } from '../source';

const SIZE = 84;

/** A round sign over closed fog. The game adds the missing hero or level. */
const blocker: Picture = {
  key: 'fog_blocker_png',
  width: SIZE,
  height: SIZE + 4,
  svg: () => {
    const box = { x: 1, y: 1, width: SIZE - 2, height: SIZE + 2 };
    const { frame, line, panel } = palette;
    return (
      plate(box, { radius: SIZE / 2, shade: [frame[0], frame[1]], line, lineWidth: 3, edge: line, edgeHeight: 4 }) +
      plate({ x: 9, y: 8, width: SIZE - 18, height: SIZE - 18 }, { radius: SIZE / 2, shade: [panel[1], panel[0]] })
    );
  },
};

/** The soldiers on the button that opens a block. */
const soldiers: Picture = {
  key: 'button_wand_png',
  width: 46,
  height: 46,
  svg: () => emojiAt('crossed-swords', { x: 23, y: 23, size: 46 }),
};

export const fogSigns = [blocker, soldiers];

/** Icon of conquerable land in lists. */
export const fogIcon: Picture = {
  key: 'fog_icon_png',
  width: 160,
  height: 150,
  svg: () => emojiAt('cloud', { x: 80, y: 70, size: 152 }) + emojiAt('crossed-swords', { x: 80, y: 98, size: 92 }),
};

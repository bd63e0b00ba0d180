import { emojiAt } from '../../draw/emoji';
import type { BundleSource } from '../../source';

const icon = (key: string, name: string) => ({
  key,
  width: 44,
  height: 44,
  svg: () => emojiAt(name, { x: 22, y: 22, size: 40 }),
});

/** Icons of the level editor, which only debug pages load. */
export const bundles: BundleSource[] = [
  {
    bundle: 'dev_resources',
    pictures: [icon('push_icon', 'up-arrow'), icon('revert_icon', 'right-arrow-curving-left')],
  },
];

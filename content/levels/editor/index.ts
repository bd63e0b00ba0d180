import { emojiAt } from '../../draw/emoji';
import type { BundleSource } from '../../source';
import { picture } from '../../ui/picture';

const icon = (key: string, name: string) => picture(key, 44, 44, () => emojiAt(name, { x: 22, y: 22, size: 40 }));

/** Icons of the level editor, which only debug pages load. */
export const bundles: BundleSource[] = [
  {
    bundle: 'dev_resources',
    pictures: [icon('push_icon', 'up-arrow'), icon('revert_icon', 'right-arrow-curving-left')],
  },
];

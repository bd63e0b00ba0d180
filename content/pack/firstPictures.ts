import type { Joined, JoinedPicture } from './JoinedBundle';

/** Prefixes of the sprite frames that a new player can see in the first tutorial. */
const FIRST = [
  'main-centerhint-',
  'main-main-wait_',
  'main-menubar-',
  'main-sidebar-reward_spine_twinkle',
  'main-transition-',
  'game-controlbuttons-',
  'game-digits-',
  'game-finger-',
  'game-fog-',
  'game-game-crown_',
  'game-merge-hint_',
  'game-merge-levelup_path_ring',
  'game-merge-merge_dust',
  'game-merge-ow_rewards_highlight_star',
  'game-merge-reward_spine_',
  'game-unit_dwarf-',
  'game-unit_icons-',
  'game-unit_wheat-',
];

/** Adds copies of these images to the bundle "first", under the same names. */
export function addFirstPictures({ bundles }: Joined): void {
  const first = bundles.get('first')!;
  for (const { pictures } of [...bundles.values()]) {
    for (const picture of pictures.values())
      if (isFirst(picture)) first.pictures.set(picture.frame, { ...picture, hidden: true });
  }
}

const isFirst = ({ frame }: JoinedPicture) => FIRST.some((beginning) => frame.startsWith(beginning));

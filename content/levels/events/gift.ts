import { turnHue } from '../../draw/colors';
import { art } from '../../skeletons/icons';
import { breathe, wave } from '../../skeletons/rig/courses';
import { movement } from '../../skeletons/rig/movement';
import { skeleton } from '../../skeletons/rig/skeleton';
import { level, noise, play } from '../../sounds/synth';
import type { BundleSource } from '../../source';

const hues = { green: 80, blue: 180, pink: 290 };

/** The boxes of the daily gift. */
export const gift: BundleSource = {
  bundle: 'daily_minigame_window',
  skeletons: [
    skeleton('present_json', () => ({
      width: 150,
      height: 150,
      parts: [{ name: 'box', at: [0, 0], draw: art('wrapped-gift', 146) }],
      skins: Object.fromEntries(
        Object.entries(hues).map(([skin, hue]) => [
          skin,
          { box: art('wrapped-gift', 146, { recolour: turnHue(hue) }) },
        ]),
      ),
      movements: { animation: movement(2, { box: { size: breathe(0.04), turn: wave(3) } }) },
    })),
  ],
  sounds: [
    {
      key: 'daily_game_mix_effect',
      samples: () => level(play(0.3, [noise({ length: 0.2, from: 500, to: 1600 })]), 0.07),
    },
  ],
};

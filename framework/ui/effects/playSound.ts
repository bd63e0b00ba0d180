import { type Action, instant } from '../../../engine';
import { quarvel } from '../../quarvel';
import type { SoundOptions } from '../../resources/Audio';
import type { ResourceItem } from '../../resources/bundles';

/** Creates an action that plays a sound: `playSound('@merge#url#coins_drop_effect')`. */
export const playSound = (sound: ResourceItem | undefined, options?: SoundOptions): Action =>
  instant(() => quarvel.audio.playSound(sound, options));

import { type Action, instant } from '../../../engine';
import { quarvel } from '../../quarvel';
import type { SoundOptions } from '../../resources/Audio';

/** Creates an action that plays a sound: `playSound('@merge#url#coins_drop_effect')`. */
export const playSound = (sound: string, options?: SoundOptions): Action =>
  instant(() => quarvel.audio.playSound(sound, options));

import { quarvel } from '../../quarvel';

const THROTTLE_MS = 100;

/** Plays the sound of a collected goal. Several goals can arrive at once. */
export const goalCollectSound = (): void =>
  void quarvel.audio.playSound('@gamemessage#url#goal_inc_effect', { throttle: THROTTLE_MS });

import { type Action, asScenery, repeatForever, scaleTo, sequence } from '../../../engine';

/** Scales a node up and down endlessly; `seconds` is the time for each direction. */
export const pulse = (seconds: number, scale: number): Action =>
  asScenery(repeatForever(sequence(scaleTo(seconds, scale), scaleTo(seconds, 1))));

import { type Action, asScenery, repeatForever, scaleTo, sequence } from '../../../engine';

/** Grows and shrinks again and again, so many seconds each way. */
export const pulse = (seconds: number, scale: number): Action =>
  asScenery(repeatForever(sequence(scaleTo(seconds, scale), scaleTo(seconds, 1))));

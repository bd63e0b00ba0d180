import { director, stage } from '../../../engine';

/** In CSS pixels, because a finger rolls equally far on every screen. */
const LONGEST_ROLL = 10;

/**
 * Returns the distance along an axis by which a finger may roll while it taps or rests, in design units. It is rounded
 * up, because the locations of touches have rounding errors.
 */
export const calcLongestRoll = (): number => Math.ceil((LONGEST_ROLL * director.size.height) / stage.canvas.height);

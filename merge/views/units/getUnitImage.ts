import { type Node, Sprite } from '../../../engine';
import { bundles } from '../../../framework/resources/bundles';
import { Spine } from '../../../framework/ui/spine/Spine';
import type { UnitKind } from '../../model/UnitRecord';
import { getUnitAnimations } from './UnitAnimations';

/** Resource names count stages from 1. */
const nameOf = ({ code, stage }: UnitKind) => `unit_${code}${stage + 1}`;
const bundleOf = ({ code }: UnitKind) => bundles[`unit_${code}`];

/** Returns the texture link of a unit without an animation. */
export const UnitIconFrame = (unit: UnitKind): string | undefined => bundleOf(unit)?.frames[nameOf(unit)];

/** Returns the skeleton link of an animated unit. */
export const UnitIconJson = (unit: UnitKind): string | undefined => bundleOf(unit)?.jsons[nameOf(unit)];

/** Creates the sprite or animated skeleton of a unit, for the map, windows and bubbles. */
export function getUnitImage(unit: UnitKind): Node {
  if (!bundleOf(unit)) throw new Error(`Not found bundle unit_${unit.code}`);
  const json = UnitIconJson(unit);
  if (json) {
    const figure = new Spine(json);
    applyDefaultAnimation(figure, unit);
    return figure;
  }
  const frame = UnitIconFrame(unit);
  if (!frame) throw new Error(`Not found frame ${nameOf(unit)}`);
  return new Sprite(frame);
}

/** Creates the same image without its animation. */
export function getStillUnitImage(unit: UnitKind): Node {
  const image = getUnitImage(unit);
  if (image instanceof Spine) image.clearTrack(0);
  return image;
}

/** Starts the idle animation of a unit. */
export function applyDefaultAnimation(figure: Spine, unit: UnitKind): void {
  const weights = getUnitAnimations(unit);
  if (weights) figure.setIdleSet(weights);
  else figure.setIdle(figure.findAnimation('idle') ? 'idle' : 'animation');
}

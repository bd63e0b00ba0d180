import { type Node, Sprite } from '../../../engine';
import { bundles } from '../../../framework/resources/bundles';
import { Spine } from '../../../framework/ui/spine/Spine';
import type { UnitKind } from '../../model/UnitRecord';
import { getUnitAnimations } from './UnitAnimations';

/** Pictures count the stages from 1. */
const nameOf = ({ code, stage }: UnitKind) => `unit_${code}${stage + 1}`;
const bundleOf = ({ code }: UnitKind) => bundles[`unit_${code}`];

/** The still picture of a unit. */
export const UnitIconFrame = (unit: UnitKind): string | undefined => bundleOf(unit)?.frames[nameOf(unit)];

/** The animation of a unit that lives. */
export const UnitIconJson = (unit: UnitKind): string | undefined => bundleOf(unit)?.jsons[nameOf(unit)];

/** The picture of a unit, wherever one is shown: on the island, in a window, in a bubble. Living units move. */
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

/** The same picture holding still. */
export function getStillUnitImage(unit: UnitKind): Node {
  const image = getUnitImage(unit);
  if (image instanceof Spine) image.clearTrack(0);
  return image;
}

/** What a living unit does while nothing happens. */
export function applyDefaultAnimation(figure: Spine, unit: UnitKind): void {
  const weights = getUnitAnimations(unit);
  if (weights) figure.setIdleSet(weights);
  else figure.setIdle(figure.findAnimation('idle') ? 'idle' : 'animation');
}

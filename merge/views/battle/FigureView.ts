/*
 * Wraps a skeleton in a node sized to its scaled dimensions, preferring the battle skeleton and
 * its idle animation over the island's.
 */
import { Node } from '../../../engine';
import { bundles } from '../../../framework/resources/bundles';
import { Spine } from '../../../framework/ui/spine/Spine';
import { TIME_SCALE } from '../../minigames/battle/Battle';
import type { UnitKind } from '../../model/UnitRecord';
import { applyDefaultAnimation, UnitIconJson } from '../units/getUnitImage';

/** A character on the battlefield. The player's side faces right, the enemies left. */
export class FigureView extends Node {
  readonly figure: Spine;

  constructor(unit: UnitKind, { scale, isEnemy }: { scale: number; isEnemy?: boolean }) {
    super();
    const json = findBattleJson(unit);
    // Units without a battle skeleton use the one of the island.
    this.figure = new Spine(json ?? UnitIconJson(unit)!);
    const { width, height } = this.figure;
    this.setContentSize2(width * scale, height * scale);
    this.setAnchorPoint2();
    // A negative x scale mirrors the player's side. Offsets inside the skeleton are mirrored too,
    // so convert them with `scaleX`, sign included.
    this.figure.setScale(isEnemy ? scale : -scale, scale);
    this.figure.setPosition(this.width / 2, this.height / 2);
    this.figure.setTimeScale(TIME_SCALE);
    this.addChild(this.figure);
    if (json) this.rest();
    else applyDefaultAnimation(this.figure, unit);
  }

  rest(): void {
    this.figure.setIdle('idle');
  }
}

/**
 * Stages count from 0, file names from 1: stage 2 gives a name ending in 3. An absent bundle or
 * stage yields undefined, which selects the fallback.
 */
function findBattleJson({ code, stage }: UnitKind): string | undefined {
  const name = `battle_unit_${code}`;
  return bundles[name]?.jsons[`${name}${stage + 1}`];
}

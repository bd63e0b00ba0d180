/*
 * Composes a picture of a unit from layers added back to front: the ground, an optional glow, the
 * unit, then optional energy and points icons. They are placed from one middle point, which the
 * constructor computes from the scaled size before it adds the first layer. A shared helper
 * applies the `scale` option to each layer's size and offset; the two icons use it for their size
 * and then set their own position.
 */
import { Node, Sprite } from '../../../engine';
import { styleTable } from '../../../framework/core/styles/styles';
import { missionTypes } from '../../../framework/data/missionTypes';
import { quarvel } from '../../../framework/quarvel';
import { wrap } from '../../../framework/ui/layout/wrap';
import { onClick } from '../../../framework/ui/pointer';
import { Spine } from '../../../framework/ui/spine/Spine';
import { Chest } from '../../model/components/Chest';
import type { UnitKind } from '../../model/UnitRecord';
import { getUnitImage } from './getUnitImage';
import { getUnitStyles } from './getUnitStyles';
import { getPointsJson } from './PointsBadge';

/** Positions are relative to the middle of the ground. */
export const unitOnCellStyle = styleTable('UnitOnCell', {
  width: 169,
  height: 131,
  icon: { x: 0, y: -22 },
  shine: { x: 0, y: -9, scale: 0.75 },
  ground: { x: 3, y: -24, scale: 0.625 },
  // These two ignore `scale`.
  energyIcon: { x: 40, y: 20 },
  pointsIcon: { overTop: 40 },
});

interface UnitOnCellOptions {
  /**
   * Multiplies the content size as well as the layers; 1 if left out.
   */
  scale?: number;
  shining?: boolean;
  /** Energy given with the unit. */
  energy?: number | false;
  /** Battle-pass points given with the unit. */
  points?: number;
}

/** A unit on a patch of grass, for windows and shops. */
export class UnitOnCell extends Node {
  /**
   * Half the scaled content size: (169, 131) for a scale of 2.
   */
  private readonly middle: { x: number; y: number };

  constructor(
    unit: UnitKind,
    private readonly options: UnitOnCellOptions = {},
  ) {
    super();
    const { scale = 1, shining, energy, points } = options;
    const { width, height, ground, shine, icon } = unitOnCellStyle;
    this.setContentSize(width * scale, height * scale);
    this.setAnchorPoint(0.5, 0.5);
    this.middle = { x: this.width / 2, y: this.height / 2 };
    this.putScaled(new Sprite('@merge#frame#stand_ground'), ground);
    if (shining) this.putScaled(createIdle('@merge#json#prize_shining_json', 'idle'), shine);
    const image = getUnitImage(unit);
    const { anchorX, anchorY } = getUnitStyles(unit);
    // Anchored where the unit stands, so that point, not the middle of the image, lands on the
    // icon's place.
    image.setAnchorPoint(anchorX, anchorY);
    this.putScaled(image, icon);
    if (energy) this.addEnergy(energy);
    // The amount isn't drawn: it only decides whether the badge appears, and 0 adds none.
    if (points) this.addPoints();
    wrap(this);
  }

  /**
   * Adds a layer with its own scale multiplied by the common one. For a scale of 2, the glow gets
   * 2 * 0.75 = 1.5 and stands at y = 131 + 2 * -9 = 113.
   */
  private putScaled(node: Node, place: { x: number; y: number; scale?: number }): void {
    const { scale = 1 } = this.options;
    node.setScale(scale * (place.scale ?? 1));
    node.setPosition(this.middle.x + scale * place.x, this.middle.y + scale * place.y);
    this.addChild(node);
  }

  private addEnergy(amount: number): void {
    const { x, y } = unitOnCellStyle.energyIcon;
    const star = createIdle('@merge#json#energy_star', `${Chest.calcEnergyType(amount)}_idle`);
    this.putScaled(star, { x: 0, y: 0 });
    // Replaces the position just set, so the star grows with the scale while its distance from the
    // middle stays the same.
    star.setPosition(this.middle.x + x, this.middle.y + y);
    const mission = quarvel.missionManager.findByType(missionTypes.TYPE_ENERGY_TIME);
    // Checked once, while the node is built: a mission that starts later doesn't make this star
    // clickable.
    if (mission?.isRunning()) onClick(star, () => quarvel.windows.open('SlaveMissionWindow', mission));
  }

  private addPoints(): void {
    const badge = createIdle(getPointsJson(), 'idle');
    this.putScaled(badge, { x: 0, y: 0 });
    // Twice the middle is the content height, so at a scale of 1 this is 131 + 40 = 171. A badge
    // with a scaled height of 60 is then placed at 171 - 30 = 141.
    const top = 2 * this.middle.y + unitOnCellStyle.pointsIcon.overTop;
    badge.setPosition(this.middle.x, top - (badge.height * badge.scaleY) / 2);
  }
}

function createIdle(json: string, animation: string): Spine {
  const spine = new Spine(json);
  spine.setIdle(animation);
  return spine;
}

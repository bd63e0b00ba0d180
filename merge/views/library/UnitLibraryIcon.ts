import { Node, removeSelf, Sprite, scaleTo, sequence } from '../../../engine';
import { Messages } from '../../../framework/core/Messages';
import { FONTS } from '../../../framework/core/styles/FONTS';
import type { FontStyle } from '../../../framework/core/styles/FontStyle';
import { styleTable } from '../../../framework/core/styles/styles';
import { fitToBox } from '../../../framework/ui/layout/fitToBox';
import { applyHover, onClick, removeHover } from '../../../framework/ui/pointer';
import { Spine } from '../../../framework/ui/spine/Spine';
import { generateOnlyText } from '../../../framework/ui/text/generateOnlyText';
import { getLastStage, getStageData } from '../../model/families/Families';
import { getGame } from '../../model/Game';
import type { UnitKind } from '../../model/UnitRecord';
import { getStillUnitImage } from '../units/getUnitImage';

/** Positions are offsets from the icon's centre. */
export const unitLibraryIconStyle = styleTable('UnitLibraryIcon', {
  width: 260,
  height: 390,
  image: { y: 75, size: 240, height: 230, maxScale: 1.3 },
  /** Stands on the level's line. */
  name: { bottom: -142, width: 308, height: 115 },
  level: { y: -167, width: 308, height: 58 },
  rays: { y: 75, scale: 1.2 },
  coin: { x: 92, y: 165 },
  unknown: { color: 0x0096ff, opacity: 120 },
});

/** Families whose icons show the amount that one unit pays. */
const COUNTED = ['wands', 'coins', 'rubies'];

/** One stage of a family, dark until it is discovered. The first tap on a newly discovered stage pays coins. */
export class UnitLibraryIcon extends Node {
  private rays?: Spine;
  private coin?: Node;

  constructor(readonly unit: UnitKind) {
    super();
    const { width, height, image, name, level, unknown } = unitLibraryIconStyle;
    this.setContentSize2(width, height);
    this.setAnchorPoint2();
    const { unitsLibrary } = getGame();
    const unitImage = getStillUnitImage(unit);
    unitImage.setAnchorPoint2();
    fitToBox(unitImage, { width: image.size, height: image.height, maxScale: image.maxScale });
    const title = write(unitsLibrary.getUnitNameLines(unit).join('\n'), FONTS.LIBRARY_UNIT_NAME!, name);
    this.put(unitImage, image);
    this.put(title, { y: name.bottom + (title.height * title.scaleY) / 2 });
    this.put(write(describeLevel(unit), FONTS.LIBRARY_UNIT_LEVEL!, level), level);
    if (!unitsLibrary.isOpened(unit)) {
      for (const node of [unitImage, title]) {
        node.cascadeColor = true;
        node.color = unknown.color;
        node.opacity = unknown.opacity;
      }
    }
    unitsLibrary.on(
      'unitStatusChanged',
      this.createListener(() => this.updateFresh()),
      this,
    );
    this.updateFresh();
  }

  private updateFresh(): void {
    const isFresh = getGame().unitsLibrary.isFresh(this.unit);
    if (isFresh && !this.rays) this.invite();
    else if (!isFresh && this.rays) this.rest();
  }

  private invite(): void {
    const { rays, coin } = unitLibraryIconStyle;
    this.rays = new Spine('@game#json#rays_json');
    this.rays.setIdle('animation');
    this.rays.setScale(rays.scale);
    this.put(this.rays, rays, -1);
    this.coin = new Sprite('@mergeui#frame#attention_coin');
    this.put(this.coin, coin, 1);
    applyHover(this);
    onClick(this, () => getGame().unitsLibrary.removeFresh(this.unit, this), {
      ignoreOnTouchMoved: true,
      swallowTouches: false,
      filter: () => this.rays !== undefined,
    });
  }

  private rest(): void {
    this.rays?.runAction(sequence(scaleTo(0.5, 0), removeSelf()));
    this.coin?.runAction(sequence(scaleTo(0.15, 0), removeSelf()));
    this.rays = undefined;
    this.coin = undefined;
    removeHover(this);
  }
}

function write(text: string, font: FontStyle, { width, height }: { width: number; height: number }): Node {
  const label = generateOnlyText(text, font);
  label.setHorizontalAlignment('center');
  label.fitTo(width, height);
  return label;
}

function describeLevel({ code, stage }: UnitKind): string {
  const isLast = stage === getLastStage(code);
  const level = String(
    isLast ? Messages.get('UnitLibraryIcon.level.max') : Messages.get('UnitLibraryIcon.level', { level: stage + 1 }),
  );
  const { value } = getStageData({ code, stage });
  return COUNTED.includes(code) && value ? `${level} (${value})` : level;
}

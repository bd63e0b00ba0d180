import {
  call,
  delay,
  ease,
  easeIn,
  fadeIn,
  fadeOut,
  forMode,
  Node,
  removeSelf,
  Sprite,
  sequence,
} from '../../../engine';
import type { MessageParameters } from '../../../framework/core/Messages';
import { addFonts } from '../../../framework/core/styles/addFonts';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { styleTable } from '../../../framework/core/styles/styles';
import { fitToBox } from '../../../framework/ui/layout/fitToBox';
import { Layout } from '../../../framework/ui/layout/Layout';
import { getSceneSize } from '../../../framework/ui/scene/getSceneSize';
import { createScale9Sprite } from '../../../framework/ui/sprites/createScale9Sprite';
import { generateOnlyText } from '../../../framework/ui/text/generateOnlyText';
import { getLocalizedText } from '../../../framework/ui/text/getLocalizedText';
import { getFamily } from '../../model/families/Families';
import type { Merge } from '../../model/Merge';
import type { Unit } from '../../model/Unit';
import type { UnitKind } from '../../model/UnitRecord';
import { equals } from '../../model/unitFilters';
import { fonts } from '../../styles/fonts';
import { getStillUnitImage } from '../units/getUnitImage';

addFonts({ CENTER_HINT_TEXT: fonts.LIGHT_TEXT! });

export const centerHintStyle = styleTable('CenterHint', {
  margin: 10,
  /** Wider on the left, where the worker's image is. */
  padding: { left: 74, right: 40, y: 24 },
  /** On a portrait, a square and a landscape screen. */
  scale: [0.68, 0.85, 1] as [number, number, number],
});

/** Fractions of the scene: height of the upper edge, largest width, and width at which long texts wrap. */
const PLACE = 0.85;
const MAX_WIDTH = 0.8;
const TEXT_WIDTH = 0.6;
/** Texts with more letters wrap. */
const LONG_TEXT = 40;
/** Size of unit images, relative to the text height. */
const UNIT_SCALE = 2;

/** Seconds for which a text stays, and for which it stays at least after a repeated call. */
const READING_TIME = 2.5;
const REPEATED_TIME = 1;
/** For larger merges the hint shows no numbers. */
const LARGEST_MERGE = 17;

interface Hint {
  view: Node;
  message?: string;
  unit?: UnitKind;
}

/**
 * The hint near the top of the screen: explains why an action isn't possible, or what merging more units would give.
 */
export class CenterHint extends Node {
  private hint?: Hint;
  /** Time at which the text disappears, in wall-clock milliseconds. */
  private hideTime = 0;

  constructor(private readonly game: Merge) {
    super();
    this.setContentSize2(getSceneSize());
    this.setAnchorPoint2();
    game.onHintMessage = this.createListener((...hint) => this.textHint(...hint));
    game.onStartMergeHint = this.createListener((count, unit) => this.startMergeHint(count, unit));
    game.onFinishMergeHint = this.createListener(() => this.finishMergeHint());
  }

  /** Shows a text. `isRaised` draws it above all other controls. */
  textHint(text: string, isRaised = false, values?: MessageParameters): void {
    const message = getLocalizedText(text, values);
    this.zOrder = isRaised ? 50 : 15;
    if (this.hint?.message === message) {
      this.hideAfter(Math.max(REPEATED_TIME, (this.hideTime - Date.now()) / 1000));
      return;
    }
    const label = generateOnlyText(message, FONTS.CENTER_HINT_TEXT!);
    label.setHorizontalAlignment('center');
    if (message.length > LONG_TEXT) {
      const width = (TEXT_WIDTH * this.width) / forMode(centerHintStyle.scale);
      label.setDimensions(width);
      label.fitTo(width);
    }
    this.show({ view: this.createView([label]), message });
    this.hideAfter(READING_TIME);
  }

  /** Shows the next merge size that gives a bonus, while a dragged unit would merge `count` units. */
  startMergeHint(count: number, unit: Unit): void {
    const { game } = this;
    const { next } = game.mergeBonus(unit, count);
    const available = game.map.listAvailableUnits({ code: unit.code, stage: unit.stage }).length + 1;
    if (game.gameLevel.getLevel() <= 1 || !canGiveMore(unit) || available < next) return;
    this.zOrder = 15;
    this.stopAllActions();
    if (equals(this.hint?.unit, unit)) return;
    this.hide();
    const { code, stage } = unit;
    const show = call(() => this.show({ view: this.createMergeView({ code, stage }, next), unit: { code, stage } }));
    this.runAction(sequence(delay(0.5), show));
  }

  finishMergeHint(): void {
    if (this.hint?.message === undefined) this.hideAfter(0.3);
  }

  private createMergeView({ code, stage }: UnitKind, next: number): Node {
    const isCounted = next <= LARGEST_MERGE;
    const write = (key: string, count: number) => {
      const text = getLocalizedText(`messages:CenterHint.merge.${key}${isCounted ? '' : 'Extra'}`);
      return generateOnlyText(isCounted ? `${text} x${count}` : text, FONTS.CENTER_HINT_TEXT!);
    };
    const begins = write('begins', next);
    const ends = write('ends', this.game.mergeBonus({ code, stage }, next).bonus);
    const size = UNIT_SCALE * begins.height;
    const [from, to] = [stage, stage + 1].map((stage) => {
      const image = getStillUnitImage({ code, stage });
      fitToBox(image, { width: size, height: size });
      image.setAnchorPoint(0.5, 0.5);
      return image;
    });
    return this.createView([begins, from!, ends, to!]);
  }

  /** Creates the band with the worker's image beside it. */
  private createView(parts: Node[]): Node {
    const { margin, padding } = centerHintStyle;
    const line = new Layout(parts, { margin });
    const view = createScale9Sprite('@merge#frame#hint_background_png');
    view.setContentSize(line.width + padding.left + padding.right, line.height + 2 * padding.y);
    line.setPosition(padding.left + line.width / 2, view.height / 2);
    view.addChild(line);
    const worker = new Sprite('@centerhint#frame#worker_hint_png');
    worker.setPosition(0, view.height / 2);
    view.addChild(worker);
    view.setAnchorPoint(0.5, 1);
    view.setPosition(this.width / 2, PLACE * this.height);
    view.setScale(Math.min(forMode(centerHintStyle.scale), (MAX_WIDTH * this.width) / (view.width + worker.width / 2)));
    return view;
  }

  private show(hint: Hint): void {
    this.hide();
    this.hint = hint;
    hint.view.opacity = 0;
    this.addChild(hint.view);
    hint.view.runAction(ease(fadeIn(0.4), easeIn(2)));
  }

  private hideAfter(seconds: number): void {
    this.hideTime = Date.now() + 1000 * seconds;
    this.stopAllActions();
    this.runAfter(seconds, () => this.hide());
  }

  private hide(): void {
    this.hint?.view.stopAllActions();
    this.hint?.view.runAction(sequence(ease(fadeOut(0.4), easeIn(2)), removeSelf()));
    this.hint = undefined;
  }
}

/** False for last stages, which don't merge, and for the last pieces of heroes, which always yield one hero. */
function canGiveMore({ code, stage }: UnitKind): boolean {
  const { type, units } = getFamily(code);
  return stage < units.length - (type === 'hero' ? 2 : 1);
}

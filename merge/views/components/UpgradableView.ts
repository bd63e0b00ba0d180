/*
 * Shows the delivered material and the level of a building, and follows its model through callback
 * slots. The constructor builds the parts, fills the slots and draws the present state without
 * animation; later changes come in through the slots. The progress block is built under this node
 * but then moves to the unit view, so hiding and scaling address the parts one by one instead of
 * this node. Clouds are tracked until they end, so that they can be handed to the map when the
 * unit is replaced.
 */
import { NineSlice, Node, Sprite, scaleTo, sequence } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { hasPreviewSwitch } from '../../../framework/data/hasPreviewSwitch';
import { quarvel } from '../../../framework/quarvel';
import type { Button } from '../../../framework/ui/buttons/Button';
import { pulse } from '../../../framework/ui/effects/pulse';
import { playOnce } from '../../../framework/ui/spine/playOnce';
import type { Spine } from '../../../framework/ui/spine/Spine';
import { generateImageText } from '../../../framework/ui/text/generateImageText';
import { ScaledProgressBar } from '../../../framework/ui/widgets/ScaledProgressBar';
import { Buildable } from '../../model/components/Buildable';
import type { Upgradable } from '../../model/components/Upgradable';
import { getMapView } from '../map/getMapView';
import type { UnitView } from '../units/UnitView';
import { upgradableStyle } from './componentStyles';
import { createGuideButton } from './createGuideButton';

/** Draws the progress and level of a building that grows with delivered material. */
export class UpgradableView extends Node {
  /**
   * Holds the bar, its text and the level sign. After floatProgress it no longer follows this
   * node's scale or visibility.
   */
  private readonly progressBlock = new Node();
  private readonly bar: ScaledProgressBar;
  /**
   * Must be declared before textScale, whose initializer reads it.
   */
  private readonly text = generateImageText('0', FONTS.UPGRADABLE_PROGRESS_TEXT!);
  /** Scale of the text at rest. Several deliveries can animate it at once. */
  private readonly textScale = this.text.scaleX;
  /**
   * Stays hidden until the level is something other than 0.
   */
  private readonly level = new Sprite('@merge#frame#upgradable_level_png');
  private readonly levelText = generateImageText('0', FONTS.UPGRADABLE_LEVEL_TEXT!);
  private readonly guideButton?: Button;
  /** Clouds that are still playing. */
  private readonly clouds = new Set<Spine>();

  constructor(
    private readonly upgradable: Upgradable,
    private readonly unitView: UnitView,
  ) {
    super();
    this.bar = this.createProgress();
    this.createLevel();
    this.guideButton = this.createGuide();
    this.fillSlots();
    // Needs the bar and the text, so it comes after the parts are created.
    this.changeProgress(true);
    this.updateLevel(true);
    unitView.runLater(0, () => this.floatProgress());
    // Hides the parts and not this node, because the progress block is moved out of it.
    if (hasPreviewSwitch('hideGuideAndProgress')) for (const part of this.listParts()) part.visible = false;
    // While the building is unfinished its parts wait at scale 0; onBuild later brings them to 1.
    if (!Buildable.IsBuilt(unitView.unit)) for (const part of this.listParts()) part.setScale(0);
  }

  private fillSlots(): void {
    const { upgradable } = this;
    // The model decides through the argument whether a change is animated.
    upgradable.onChangeProgress = this.createListener((initial) => this.changeProgress(initial));
    // The parts shrink when a level change starts and grow back in updateLevel.
    upgradable.onStartUpdateLevel = this.createListener(() => this.scaleParts(0));
    upgradable.onUpdateLevel = this.createListener(() => this.updateLevel());
    upgradable.onBuild = this.createListener(() => this.scaleParts(1));
    upgradable.beforeChangeUnit = this.createListener(() => this.releaseClouds());
    upgradable.highlightCollect = this.createListener(() => this.highlightCollect());
    upgradable.unhighlightCollect = this.createListener(() => this.unhighlightCollect());
  }

  // ——— Parts ———

  private createProgress(): ScaledProgressBar {
    const { y, width, height, bar: place, text } = upgradableStyle.progress;
    const background = new NineSlice('@merge#frame#upgradable_bar_bg_png');
    background.setContentSize(width, height);
    const bar = new ScaledProgressBar('@merge#frame#upgradable_bar_png');
    bar.setDimension(place);
    bar.setPosition(place.x, place.y);
    background.addChild(bar);
    background.addChild(this.text);
    this.text.setPositionRound(text);
    this.progressBlock.addChild(background);
    this.progressBlock.setPosition(0, y);
    this.addChild(this.progressBlock);
    return bar;
  }

  private createLevel(): void {
    const { left, text } = upgradableStyle.level;
    this.level.setPosition(left + this.level.width / 2, 0);
    this.level.visible = false;
    this.level.addChild(this.levelText);
    this.levelText.setPositionRound(text);
    this.progressBlock.addChild(this.level);
  }

  private createGuide(): Button | undefined {
    const { unit } = this.unitView;
    // The guide opens for the last stage of the family, whatever stage this building has: with 5
    // units that is stage 4.
    const castle = { code: unit.code, stage: unit.getFamily().units.length - 1 };
    const button = createGuideButton({ window: 'CastleGuideWindow', focus: 'CastleWindow', unit: castle });
    button?.setPositionRound(upgradableStyle.guideButton);
    // There may be no button, and then listParts returns the progress block alone.
    if (button) this.addChild(button);
    return button;
  }

  /** Moves the progress bar above all cells, so that units in front don't cover it. */
  private floatProgress(): void {
    const { unitView, progressBlock } = this;
    // The block is only moved, not discarded, so it is taken out without cleanup.
    progressBlock.removeFromParent({ cleanup: false });
    // From here on the position counts from the unit view's corner and no longer from this node,
    // so half the unit's size is added to the same y offset.
    progressBlock.setPosition(unitView.width / 2, unitView.height / 2 + upgradableStyle.progress.y);
    unitView.insertAdditionalView('progress', progressBlock, true);
  }

  private listParts(): Node[] {
    return this.guideButton ? [this.progressBlock, this.guideButton] : [this.progressBlock];
  }

  private scaleParts(scale: number): void {
    for (const part of this.listParts()) part.runAction(scaleTo(0.3, scale));
  }

  // ——— Reactions to the model ———

  /** Shows delivered material. With `initial`, without animations. */
  private changeProgress(initial = false): void {
    const { progress, stages } = this.upgradable;
    // With 3 of 12 steps delivered this is 25.
    const percentage = (100 * progress) / stages;
    this.text.setString(`${progress}/${stages}`);
    if (initial) {
      // The first drawing sets the bar and image directly and returns before the bounce, the cloud
      // and the sound.
      this.bar.setPercentage(percentage);
      this.changeImage();
      return;
    }
    const { textScale: scale } = this;
    // A bounce that is still running is stopped, and the new one is measured from the resting
    // scale, so quick deliveries can't make the text grow more and more.
    this.text.stopAllActions();
    this.text.runAction(sequence(scaleTo(0.15, 1.4 * scale), scaleTo(0.15, scale)));
    this.bar.animatedChange(percentage - this.bar.getPercentage());
    this.puff();
    // The image follows 0.5 after the cloud starts. It reads the progress only then, so after
    // several quick deliveries it shows the latest step.
    this.unitView.runLater(0.5, () => this.changeImage());
  }

  /** The skeleton has one animation for each step. */
  private changeImage(): void {
    // Runs as a loop on track 0. A unit view without a skeleton is skipped.
    this.unitView.getAnimation()?.setAnimation(0, this.upgradable.getProgressAnimation(), true);
  }

  private puff(): void {
    // Refers to the constant declared on the next line, which works because the callback runs only
    // when the animation ends.
    const onEnd = () => this.clouds.delete(cloud);
    const cloud = playOnce(this, '@merge#json#change_stage_cloud_json', { zOrder: -1, onEnd });
    this.clouds.add(cloud);
    // The throttle keeps a quick series of deliveries from stacking the same sound.
    quarvel.audio.playSound('@merge#url#upgradable_build_effect', { throttle: 2000 });
  }

  private updateLevel(initial = false): void {
    const { level } = this.upgradable;
    this.levelText.setString(level);
    // Fitted after the new string is set, because the width depends on the digits.
    this.levelText.fitTo(upgradableStyle.level.maxWidth);
    if (level !== 0) this.level.visible = true;
    // Undoes the shrinking that onStartUpdateLevel began. At the first drawing it would disturb
    // the scale 0 of an unfinished building.
    if (!initial) this.scaleParts(1);
  }

  private highlightCollect(): void {
    const { sprite } = this.unitView;
    // Ends any earlier pulse, so that two of them don't work on the scale at once.
    sprite.stopAllActions();
    sprite.runAction(pulse(0.3, 1.05));
  }

  private unhighlightCollect(): void {
    const { sprite } = this.unitView;
    sprite.stopAllActions();
    // The pulse can be stopped at any size, so the scale is put back by hand.
    sprite.setScale(1);
  }

  /** This view is about to be replaced: lets the clouds finish on the map. */
  private releaseClouds(): void {
    // The clouds are children of this node and would disappear with it. The set isn't emptied
    // here, as each cloud leaves it when it ends.
    for (const cloud of this.clouds) cloud.replaceParentSamePlace(getMapView().animations);
  }
}

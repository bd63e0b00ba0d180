/*
 * Draws the level counter: the base view supplies plate, icon and text, and this class adds the
 * bar, the level number and the crown. Experience changes arrive through onChangeText, which
 * animates the bar; level changes arrive through the item's onChangeLevelNo, which redraws the
 * number and sets the bar at once. Both take the bar's fill from getPercentage.
 */
import { type ByMode, forMode, Node } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { styleTable } from '../../../framework/core/styles/styles';
import { MenuBarItemView, type TextPart } from '../../../framework/hud/views/MenuBarItemView';
import { Spine } from '../../../framework/ui/spine/Spine';
import { generateTTFText } from '../../../framework/ui/text/generateTTFText';
import { ScaledProgressBar } from '../../../framework/ui/widgets/ScaledProgressBar';
import type { GameLevelMenuBarItem } from './GameLevelMenuBarItem';

export const menuBarGameLevelStyle = styleTable('MenuBarGameLevelView', {
  /** Upright phones have room for the experience only, without the next level's threshold. */
  plateWidths: [272, 320, 320] as ByMode<number>,
  /** Gap between the plate's rim and the bar. */
  fillInset: { x: 7, top: 7, bottom: 11 },
  level: { y: -6, width: 80, height: 72 },
  /** Distance from the icon's middle. */
  crown: { x: 0, y: 44 },
});

/** Shows the player's level on a star with a crown, and a bar with the experience. */
export class MenuBarGameLevelView extends MenuBarItemView {
  /**
   * Only narrows the type for the compiler. Without declare, a field could be emitted here that
   * resets the item set by the base constructor.
   */
  declare readonly item: GameLevelMenuBarItem;
  private readonly bar: ScaledProgressBar;
  private readonly level = new Node();
  private readonly crown = new Spine('@game#json#crown_json');

  constructor(item: GameLevelMenuBarItem) {
    super(item, forMode(menuBarGameLevelStyle.plateWidths));
    // The bar must exist before showLevel runs, because that also sets its percentage.
    this.bar = this.createBar();
    this.icon.put(this.level, { y: menuBarGameLevelStyle.level.y });
    this.addCrown();
    item.onChangeLevelNo = this.createListener(() => this.showLevel());
    this.showLevel();
  }

  override get minWidth(): number {
    return this.width;
  }

  protected override listTextParts(experience: number): TextPart[] {
    return [{ text: String(experience) }, { text: `/${this.item.getThreshold()}` }];
  }

  protected override onChangeText(delta: number): void {
    super.onChangeText(delta);
    if (delta > 0) this.crown.setAnimationAndIdleAfter('animation', 'idle');
    // animatedChange takes a difference, so the fill shown now is subtracted from the new one.
    this.bar.animatedChange(this.getPercentage() - this.bar.getPercentage());
  }

  /** A new level resets the experience. That isn't a loss, so it isn't shown. */
  protected override writeChange(delta: number): void {
    if (delta > 0) super.writeChange(delta);
  }

  private addCrown(): void {
    const { x, y } = menuBarGameLevelStyle.crown;
    this.crown.setPosition(this.icon.width / 2 + x, this.icon.height / 2 + y);
    this.crown.setIdle('idle');
    this.icon.addChild(this.crown);
  }

  /** The part under the star counts as filled. */
  private getPercentage(): number {
    // The star covers the left end of the bar by half its width. With an icon 60 wide and a bar
    // 300 wide, covered is 10; 50 of 200 experience then gives 10 + 0.25 * 90 = 32.5 percent.
    const covered = (100 * this.icon.width) / 2 / this.bar.width;
    // Experience above the threshold still shows a full bar, not more.
    const fraction = Math.min(1, this.item.getCurrentValue() / this.item.getThreshold());
    return covered + fraction * (100 - covered);
  }

  private createBar(): ScaledProgressBar {
    const { x, top, bottom } = menuBarGameLevelStyle.fillInset;
    const { background } = this;
    const bar = new ScaledProgressBar('@menubar#frame#menubar_progress_png');
    bar.setDimension({ width: background.width - 2 * x, height: background.height - top - bottom });
    bar.setPosition(x, bottom);
    background.addChild(bar);
    bar.setPercentage(0);
    return bar;
  }

  private showLevel(): void {
    const { width, height } = menuBarGameLevelStyle.level;
    const number = generateTTFText(this.item.getLevel(), FONTS.MENUBAR_LEVEL_TEXT!);
    number.fitTo(width, height);
    // The number is a new node each time, so the old one has to go first or both would overlap.
    this.level.removeAllChildren();
    this.level.addChild(number);
    this.bar.setPercentage(this.getPercentage());
  }
}

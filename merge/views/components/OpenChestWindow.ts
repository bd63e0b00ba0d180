/*
 * Builds a confirmation window for a chest: its picture, a question, the open button and, under
 * some conditions, a button that plays an ad for an extra prize. The open button only records the
 * consent and closes the window; the chest is opened in beforeCloseAnimation, so closing in
 * another way doesn't open it. Once the chest holds extra prizes, a checkmark and the prize take
 * the place of the watch button.
 */
import { forMode, Node, Sprite } from '../../../engine';
import { COLORS } from '../../../framework/core/styles/COLORS';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { styleTable } from '../../../framework/core/styles/styles';
import { quarvel } from '../../../framework/quarvel';
import { Button } from '../../../framework/ui/buttons/Button';
import { HORIZONTAL, TOP_TO_BOTTOM } from '../../../framework/ui/layout/arrangeWithMargins';
import { Layout } from '../../../framework/ui/layout/Layout';
import { wrapWithPadding } from '../../../framework/ui/layout/wrapWithPadding';
import { createParagraph } from '../../../framework/ui/text/createParagraph';
import { generateTTFText } from '../../../framework/ui/text/generateTTFText';
import { getLocalizedText } from '../../../framework/ui/text/getLocalizedText';
import { Window } from '../../../framework/ui/window/Window';
import { windowSizes } from '../../../framework/ui/window/windowSizes';
import type { Chest } from '../../model/components/Chest';
import { getGame } from '../../model/Game';
import { getStillUnitImage } from '../units/getUnitImage';
import { UnitOnCell } from '../units/UnitOnCell';

export const openChestWindowStyle = styleTable('OpenChestWindow', {
  margin: 60,
  padding: { x: 60, top: 100, bottom: 70 },
  minWidth: 860,
  buttons: { margin: 40, padding: { top: -25 } },
  chest: { scale: 1.6 },
  watchButton: { icon: { scale: 0.55, margin: 10, y: 4 }, padding: { left: -20, right: 40 }, wand: { y: 19 } },
  extraPrizes: { checkmark: { x: -10, scale: 1.3 }, wand: { x: 65 } },
});

/**
 * The extra prize: given to the chest after the ad, and drawn both on the watch button and beside
 * the checkmark.
 */
const wand = { code: 'wands', stage: 0 };

/** Asks before a chest is opened, because its contents need free cells. */
export class OpenChestWindow extends Window {
  /**
   * Set only by the open button, and read in beforeCloseAnimation to tell consent from a plain
   * close.
   */
  private isAccepted = false;
  /** Stays in the chest when the energy event ends under the open window. */
  private readonly energy: number | false;
  /**
   * Set only while the ad is on offer; cleared when the earned prize replaces the button.
   */
  private watchButton?: Button;

  constructor(private readonly chest: Chest) {
    super();
    // Read once, so that the picture and the opening of the chest use the same value.
    this.energy = chest.isEnergyAvailable();
  }

  protected override onWindowLoaded(): void {
    const { unit } = this.chest;
    // The help button appears only if the window it would open is registered.
    const help = quarvel.windows.isRegistered('ChestPrizeProbWindow');
    super.onWindowLoaded({
      name: 'OpenChestWindow',
      title: getGame().unitsLibrary.getUnitName(unit),
      // Building the content also sets watchButton, which updateExtraPrizes depends on.
      content: () => this.createContent(),
      adjustToContent: true,
      minWidth: openChestWindowStyle.minWidth,
      help: help ? () => quarvel.windows.open('ChestPrizeProbWindow', unit) : undefined,
    });
    // The chest may hold extra prizes before the window opens, and the listener below reports only
    // later changes.
    this.updateExtraPrizes();
    this.chest.onChangeExtraPrizes = this.createListener(() => this.updateExtraPrizes());
  }

  /** Hides the window before the chest opens, so that the prizes are seen jumping out. */
  override beforeCloseAnimation(next: () => void): void {
    // Without consent the chest stays untouched and the closing goes on at once.
    if (!this.isAccepted) {
      next();
      return;
    }
    this.hideSelf();
    // Both false and 0 become undefined, so the chest gets either a non-zero energy value or none.
    this.chest.open(this.energy || undefined);
    // The closing goes on only when next is called, here after a delay of 300 that leaves time to
    // see the prizes.
    getGame().counter.setTimeout(next, 300);
  }

  private createContent(): Node {
    const { margin, padding, chest } = openChestWindowStyle;
    const { unit } = this.chest;
    // Only units of the 'sacks' resource are called a sack in the question; the rest are called a
    // chest.
    const name = getLocalizedText(unit.getResource() === 'sacks' ? 'messages:sack' : 'messages:chest');
    const width = forMode(windowSizes.contentWidth);
    const text = createParagraph('messages:OpenChestWindow.question', FONTS.DARK_TEXT!, { width }, { name });
    const image = new UnitOnCell(unit, { scale: chest.scale, shining: true, energy: this.energy });
    return new Layout([image, text, this.createButtons()], { direction: TOP_TO_BOTTOM, margin, padding });
  }

  private createButtons(): Node {
    const { margin, padding } = openChestWindowStyle.buttons;
    const open = new Button({
      ...windowSizes.button,
      text: 'messages:OpenChestWindow.button',
      button_images: Button.Images.button_green,
      onClicked: () => {
        // Must be set before close, because the closing leads to beforeCloseAnimation, which reads
        // it.
        this.isAccepted = true;
        this.close();
      },
    });
    Object.assign(open, { adviceTarget: 'spawn' });
    if (this.isExtraOffered()) this.watchButton = this.createWatchButton();
    return new Layout([open, this.watchButton], { direction: HORIZONTAL, margin, padding });
  }

  // ——— Extra prize for watching an ad; debug mode only ———

  private isExtraOffered(): boolean {
    // All three conditions must hold. The ads manager is asked last, so outside debug mode it
    // isn't asked at all.
    return !!quarvel.config.debugMode && this.chest.unit.isLast() && quarvel.rewardedAdsManager.isAvailable('rewarded');
  }

  private createWatchButton(): Button {
    const { icon, padding, wand: place } = openChestWindowStyle.watchButton;
    const advert = new Sprite('@shared#frame#adicon_png');
    advert.setScale(icon.scale);
    advert.setPosition(0, icon.y);
    const caption = new Layout([advert, generateTTFText('messages:Watch', FONTS.BUTTON_SMALL_TEXT!)], {
      margin: icon.margin,
    });
    const button = new Button({
      ...windowSizes.button,
      button_images: Button.Images.button_green,
      content: wrapWithPadding(caption, padding),
      onClicked: () => this.watchVideo(),
    });
    const prize = getStillUnitImage(wand);
    prize.setPositionRound({ x: { align: 'right' }, y: { align: 'bottom', dy: place.y } });
    // Added to the button itself and not to the caption, so the prize doesn't shift the icon and
    // text.
    button.addChild(prize);
    return button;
  }

  private watchVideo(): void {
    quarvel.rewardedAdsManager.loadAndPlay(() => {
      // The window isn't changed here: the button is replaced in updateExtraPrizes, which listens
      // to the chest.
      this.chest.setExtraPrizes(wand);
      quarvel.eventLogger.logEvent('open_chest_ads_count');
    });
  }

  /** Replaces the button by the earned prize. */
  private updateExtraPrizes(): void {
    const { watchButton: button } = this;
    // Nothing happens if no ad was offered, the button isn't on screen or no prize has been
    // earned. As the field is cleared next, a repeated call ends here too.
    if (!button?.parent || this.chest.extraPrizes.length === 0) return;
    this.watchButton = undefined;
    const { checkmark, wand: place } = openChestWindowStyle.extraPrizes;
    const earned = new Node();
    earned.setPosition(button.x, button.y);
    const mark = new Sprite('@reward_icons#frame#checkmark_stroke_png');
    mark.setScale(checkmark.scale);
    mark.color = COLORS.MESSAGE_GREEN.hex;
    mark.setPosition(checkmark.x, 0);
    const prize = getStillUnitImage(wand);
    prize.setPosition(place.x, 0);
    earned.addChild(mark);
    earned.addChild(prize);
    // The parent is reached through the button, so the earned prize must be added before the
    // button is removed.
    button.parent.addChild(earned);
    button.removeFromParent();
  }
}

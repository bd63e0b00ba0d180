/*
 * Shows one window with two states, chosen by whether the bonus worker is hired. `createContent`
 * reads that state once and builds the worker figure beside a column of an info plate and a row
 * below it. The row holds a caption with either a buy button or a countdown. Sizes, scales and
 * directions come from the style table, and `forMode` picks the entry for the current screen mode.
 */
import { type ByMode, forMode, type Node } from '../../../engine';
import { addFonts } from '../../../framework/core/styles/addFonts';
import { COLORS } from '../../../framework/core/styles/COLORS';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { styleTable } from '../../../framework/core/styles/styles';
import { CountDown } from '../../../framework/core/time/CountDown';
import { createPrice } from '../../../framework/store/views/UseGoldButton';
import { Button } from '../../../framework/ui/buttons/Button';
import { type Direction, HORIZONTAL, TOP_TO_BOTTOM } from '../../../framework/ui/layout/arrangeWithMargins';
import { Layout } from '../../../framework/ui/layout/Layout';
import { Spine } from '../../../framework/ui/spine/Spine';
import { createPlate } from '../../../framework/ui/sprites/createPlate';
import { createParagraph } from '../../../framework/ui/text/createParagraph';
import { generateOnlyText } from '../../../framework/ui/text/generateOnlyText';
import { createClock } from '../../../framework/ui/widgets/createClock';
import { Window } from '../../../framework/ui/window/Window';
import { windowSizes } from '../../../framework/ui/window/windowSizes';
import { getGame } from '../../model/Game';
import { Workers } from '../../progression/workers/Workers';
import { standInBox } from '../standInBox';

// Runs when the module loads, so the font exists before `createInfo` reads it with `!`.
addFonts({ BONUSWORKERWINDOW_TITLE: { size: 54, name: 'nostroke', color: COLORS.DARK_TEXT_COLOR } });

/**
 * Lists of three hold one value for each screen mode, with portrait first, and must keep the same
 * order throughout.
 */
export const bonusWorkerWindowStyle = styleTable('BonusWorkerWindow', {
  /** The worker stands beside the offer, on a portrait screen above it. */
  directions: [TOP_TO_BOTTOM, HORIZONTAL, HORIZONTAL] as [Direction, Direction, Direction],
  margin: 40,
  /** In landscape the hat may overlap the frame. On a portrait tablet the counters need that space. */
  worker: { width: 480, heights: [610, 510, 510] as ByMode<number>, scales: [1.2, 1.4, 1.4] as ByMode<number> },
  info: { height: 270, paddingX: 40, margin: 16 },
  offer: { margin: 40, captionWidth: 400 },
  countDown: { width: 420, height: 100, icon: 50, textX: 30 },
});

/** Sells an additional worker for a week, or shows how long it stays. */
export class BonusWorkerWindow extends Window {
  protected override onWindowLoaded(): void {
    super.onWindowLoaded({
      name: 'BonusWorkerWindow',
      title: 'messages:BonusWorkerWindow.title',
      // Passed as a function, so the hire state and the screen mode are read when the content is
      // built, not when this object is.
      content: () => this.createContent(),
      closeButtonDelay: 1,
    });
  }

  private createContent(): Node {
    const { directions, margin, offer } = bonusWorkerWindowStyle;
    // One reading serves both the row and the plate, so their texts cannot disagree.
    const isHired = getGame().workers.isBonusWorkerBuyed();
    const row = isHired
      ? [createCaption('messages:BonusWorkerWindow.buy.lefttime.text'), createCountDown()]
      : [createCaption('messages:BonusWorkerWindow.buy.buynow.text'), this.createButton()];
    const column = [createInfo(isHired), new Layout(row, { margin: offer.margin })];
    const texts = new Layout(column, { direction: TOP_TO_BOTTOM, margin });
    return new Layout([createWorker(), texts], { direction: forMode(directions), margin });
  }

  /**
   * The price on the button comes from `Workers.BONUS_WORKER_PRICE`; the purchase itself is left
   * to `buyBonusWorker`.
   */
  private createButton(): Node {
    return new Button({
      ...windowSizes.button,
      button_images: Button.Images.button_green,
      content: createPrice(Workers.BONUS_WORKER_PRICE),
      // Closes only after a successful purchase. When `buyBonusWorker` returns false the window
      // stays open with its offer.
      onClicked: () => {
        if (getGame().workers.buyBonusWorker()) this.close();
      },
    });
  }
}

/**
 * The box keeps its width of 480 in every mode; only its height and the figure's scale change, for
 * example 610 and 1.2 in portrait.
 */
function createWorker(): Node {
  const { width, heights, scales } = bonusWorkerWindowStyle.worker;
  const worker = new Spine('@dialogues#json#worker_json');
  worker.setScale(forMode(scales));
  worker.setIdle('idle');
  return standInBox(worker, { width, height: forMode(heights) });
}

/**
 * The state selects a pair of texts: a hired worker reads
 * `messages:BonusWorkerWindow.buyed.info.title` and `.text`, an offer the same keys under `buy`.
 * Both keys need a translation in each state.
 */
function createInfo(isHired: boolean): Node {
  const { height, paddingX, margin } = bonusWorkerWindowStyle.info;
  const width = forMode(windowSizes.contentWidth);
  // The padding applies on both sides: a content width of 600 would leave 520 for the texts.
  const textWidth = width - 2 * paddingX;
  const key = `messages:BonusWorkerWindow.${isHired ? 'buyed' : 'buy'}.info`;
  const title = generateOnlyText(`${key}.title`, FONTS.BONUSWORKERWINDOW_TITLE!);
  title.fitTo(textWidth);
  // The paragraph gets half of the plate, 135 of 270, which leaves the other half for the title,
  // the gap of 16 and the free edges.
  const text = createParagraph(`${key}.text`, FONTS.DARK_TEXT!, { width: textWidth, height: height / 2 });
  const plate = createPlate('@bonusworkerwindow#frame#info_background', { width, height });
  const column = new Layout([title, text], { direction: TOP_TO_BOTTOM, margin });
  // The column becomes a child of the plate, so this is the plate's middle in its own coordinates.
  column.setPositionRound(width / 2, height / 2);
  plate.addChild(column);
  return plate;
}

/**
 * Fits the caption to a width of 400, so that a long translation does not push the button or clock
 * beside it out of place.
 */
function createCaption(key: string): Node {
  const caption = generateOnlyText(key, FONTS.DARK_TEXT!);
  caption.fitTo(bonusWorkerWindowStyle.offer.captionWidth);
  return caption;
}

/**
 * Used only for a hired worker. The countdown starts from the time left at the moment the content
 * is built, and no finish callback is given.
 */
function createCountDown(): Node {
  return createClock(new CountDown(getGame().workers.bonusWorkerLeftTime()), {
    ...bonusWorkerWindowStyle.countDown,
    font: FONTS.LIGHT_TEXT!,
    plate: '@bonusworkerwindow#frame#countdown_background',
    image: '@bonusworkerwindow#frame#hourglass',
  });
}

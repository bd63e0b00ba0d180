import {
  type ByMode,
  backOut,
  call,
  delay,
  ease,
  fadeIn,
  forMode,
  type Node,
  Sprite,
  scaleTo,
  sequence,
} from '../../../../engine';
import { Messages } from '../../../core/Messages';
import { addFonts } from '../../../core/styles/addFonts';
import { COLORS } from '../../../core/styles/COLORS';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { quarvel } from '../../../quarvel';
import type { MoneyProduct } from '../../../store/MoneyProducts';
import { MoneyButton } from '../../../store/views/MoneyButton';
import { UseGoldButton } from '../../../store/views/UseGoldButton';
import { playSound } from '../../../ui/effects/playSound';
import { pulse } from '../../../ui/effects/pulse';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { fitToBox } from '../../../ui/layout/fitToBox';
import { GridLayout } from '../../../ui/layout/GridLayout';
import { Layout } from '../../../ui/layout/Layout';
import { createPicture, type PictureStyle } from '../../../ui/spine/createPicture';
import { createPlate } from '../../../ui/sprites/createPlate';
import { createParagraph } from '../../../ui/text/createParagraph';
import { generateTTFText } from '../../../ui/text/generateTTFText';
import { createBubble } from '../../../ui/widgets/createBubble';
import { Window } from '../../../ui/window/Window';
import { BoostersBeforeConfig } from '../BoostersBeforeConfig';
import type { Prolongation } from '../Prolongation';

addFonts({ PROLONGATION_OFFER_TEXT: { size: 46, color: COLORS.COLOR_BROWN } });

export const prolongationWindowStyle = styleTable('ProlongationWindow', {
  picture: { json: '@lose_window#json#lose_json', idle: 'idle', width: 500, height: 230 } as PictureStyle,
  text: { width: 640 },
  /** The question is wider above the goals that are still open. */
  goals: { textWidth: 780, inRow: [2, 3, 3] as ByMode<number>, margin: 20 },
  /** The speech bubble below the window. On wide screens there is only room for two lines. */
  warning: { width: 740, padding: 40, distance: 14 },
  offer: { background: '@main#frame#tile_bg_png', margin: 14, padding: { x: 34, y: 24 } },
  button: { width: 290, height: 110 },
  bonus: { icon: BoostersBeforeConfig[7]!.icon, width: 48, height: 48 },
  margin: 24,
  padding: { x: 50 },
  /** There is no button row below the content. */
  frame: { extraHeight: -70, contentOffsetY: -35 },
});

/** Offers more moves when those of the level are used up. `onCancel` runs when the player gives up. */
export class ProlongationWindow extends Window {
  /** A late tap on the price would cost one of the bought moves. */
  protected override readonly touchPauseTime = 700;
  private readonly price: number;
  private readonly moves: number;
  private readonly alert;

  /** Opens the window as soon as the focus is free, unless the level has ended by then. */
  static offer(prolongation: Prolongation, onCancel: () => void): void {
    const { metha, windows } = quarvel;
    // The last move can end while the player is asked whether to leave. The question holds the focus.
    windows.list.find(({ name }) => name === 'confirmexitwindow')?.closeIfOpen();
    const action = metha.showWindow(ProlongationWindow, prolongation, onCancel);
    const filter = () => prolongation.game.outcome === undefined;
    metha.displayWhenFreeFocus({ focus: 'Prolongation', control: 'MenuBarGoldItem', filter, action });
  }

  constructor(
    private readonly prolongation: Prolongation,
    private readonly onCancel: () => void,
  ) {
    super();
    this.price = prolongation.getCoinsPrice();
    this.moves = prolongation.getAmountByCoins();
    this.alert = prolongation.getGiveUpAlert();
    if (this.price > 0) prolongation.addProlongation();
  }

  protected override listBundles(): string[] {
    return ['boosters_before', 'dialogues_minimal', 'lose_window'];
  }

  protected override onWindowLoaded(): void {
    const { picture, text, goals: style, margin, padding, frame } = prolongationWindowStyle;
    const goals = this.prolongation.game.createOpenGoals?.() ?? [];
    const width = goals.length ? style.textWidth : text.width;
    const question = createParagraph('messages:ProlongationWindow.addMoves', FONTS.WINDOW_TEXT!, { width });
    const columns = Math.min(goals.length, forMode(style.inRow));
    const margins = { x: style.margin, y: style.margin };
    const grid = goals.length ? new GridLayout(goals, { columns, margin: margins }) : undefined;
    const offers = new Layout(this.createOffers(), { margin });
    const parts = [createPicture(picture), question, grid, offers];
    super.onWindowLoaded({
      name: 'prolongationwindow',
      title: 'messages:ProlongationWindow.title',
      sound: '@lose_window#url#lose_window_effect',
      content: new Layout(parts, { direction: TOP_TO_BOTTOM, margin, padding }),
      ...frame,
      closeButton: this.price > 0,
      notCloseByTouchInShadow: true,
      onClose: this.onCancel,
    });
    quarvel.eventLogger.logEvent('moves_show');
  }

  /** The first attempt shows what would be lost, the second gives up. */
  override close(): void {
    if (this.onClose === this.onCancel && this.alert.canShow()) this.showWarning();
    else super.close();
  }

  private createOffers(): Node[] {
    const { price, moves, prolongation } = this;
    const { button } = prolongationWindowStyle;
    // Called before the price is taken, so it also counts players without enough gold.
    const filter = () => {
      this.alert.onTakeMoves();
      return true;
    };
    const forGold = new UseGoldButton({ price, filter, onClicked: () => this.buyForGold() }, button);
    const offers = [this.createOffer({ moves }, forGold)];
    const product = prolongation.getProduct();
    if (price === 0 || quarvel.flags.nopayments || !product) return offers;
    const onBought = () => {
      prolongation.addProduct(product);
      this.finish();
    };
    return [...offers, this.createOffer(product, new MoneyButton(product, { ...button, onBought }))];
  }

  private createOffer({ moves, bonus = 0 }: Pick<MoneyProduct, 'moves' | 'bonus'>, button: Node): Node {
    const { background, ...layout } = prolongationWindowStyle.offer;
    const text = generateTTFText(Messages.get('ProlongationWindow.moves', { moves }), FONTS.PROLONGATION_OFFER_TEXT!);
    const pieces = this.prolongation.game.placeMulticolors ? Array.from({ length: bonus }, createBonus) : [];
    const amount = new Layout([text, ...pieces], { margin: 8 });
    button.setScale(0);
    button.runAction(sequence(delay(0.4), ease(scaleTo(0.5, 1), backOut)));
    const box = new Layout([button], { each: { size: prolongationWindowStyle.button } });
    const offer = new Layout([amount, box], { direction: TOP_TO_BOTTOM, ...layout });
    offer.put(createPlate(background, offer), {}, -1);
    return offer;
  }

  /** Adds the moves in the turn in which the gold is taken, so that both are in the same save. */
  private buyForGold(): void {
    this.prolongation.addBoughtMoves(this.moves, this.price);
    this.finish();
  }

  /** Closes the window after a purchase. */
  private finish(): void {
    this.onClose = undefined;
    this.closeIfOpen();
  }

  /** Shows the warning in a speech bubble below the window. */
  private showWarning(): void {
    const { distance } = prolongationWindowStyle.warning;
    const frame = this.window!;
    const bubble = createWarning(this.alert.getMessage());
    bubble.setPosition(frame.width / 2, -distance - bubble.height / 2);
    frame.addChild(bubble);
    this.alert.onShow();
  }
}

function createWarning(key: string): Node {
  const { width, padding } = prolongationWindowStyle.warning;
  const text = createParagraph(Messages.get(key), FONTS.FORCE_MESSAGE_TEXT!, { width });
  const bubble = createBubble(text, { x: padding, y: padding });
  bubble.opacity = 0;
  const startPulse = call(() => bubble.runAction(pulse(0.5, 1.05)));
  bubble.runAction(sequence(delay(0.3), playSound('@dialogues_minimal#url#dialogue_effect'), fadeIn(0.2), startPulse));
  return bubble;
}

/** Creates the icon of a multicolour piece that comes with the moves. */
function createBonus(): Node {
  const { icon, ...size } = prolongationWindowStyle.bonus;
  const sprite = new Sprite(icon);
  fitToBox(sprite, size);
  return sprite;
}

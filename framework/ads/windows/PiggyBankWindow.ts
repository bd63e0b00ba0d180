import { type ByMode, forMode, type Node, Sprite } from '../../../engine';
import { formatAmount } from '../../core/formatAmount';
import { Messages } from '../../core/Messages';
import { FONTS } from '../../core/styles/FONTS';
import { styleTable } from '../../core/styles/styles';
import { CountDown } from '../../core/time/CountDown';
import { quarvel } from '../../quarvel';
import { addLotteryBadge } from '../../store/views/addLotteryBadge';
import { createLotteryFooter } from '../../store/views/createLotteryFooter';
import { TOP_TO_BOTTOM } from '../../ui/layout/arrangeWithMargins';
import { Layout } from '../../ui/layout/Layout';
import { Spine } from '../../ui/spine/Spine';
import { createParagraph } from '../../ui/text/createParagraph';
import { generateOnlyText } from '../../ui/text/generateOnlyText';
import { CountDownView } from '../../ui/widgets/CountDownView';
import { Window } from '../../ui/window/Window';
import { windowSizes } from '../../ui/window/windowSizes';

export const piggyBankWindowStyle = styleTable('PiggyBankWindow', {
  margin: 14,
  /** On upright screens, long texts would reach the help button beside the first row. */
  padding: [{ top: 75 }, { top: 20 }, { top: 20 }] as ByMode<{ top: number }>,
  iconScale: 0.7,
});

/** Sells the gold that the player has collected in the piggy bank. */
export class PiggyBankWindow extends Window {
  protected override listBundles(): string[] {
    return ['piggybank_window', 'reward_icons'];
  }

  protected override onWindowLoaded(): void {
    const { payments, piggyBank } = quarvel;
    const isFull = piggyBank.isFull();
    super.onWindowLoaded({
      name: 'piggybankwindow',
      sound: '@main#url#shop_buy_effect',
      title: `messages:PiggyBankWindow.Title${isFull ? '.Full' : ''}`,
      content: () => this.createContent(isFull),
      help: () => quarvel.windows.open('PiggyBankRulesWindow'),
      button: {
        text: 'messages:GetIt',
        onPressed: () => payments.buy(piggyBank.getProduct()!, () => this.closeIfOpen()),
      },
    });
    addLotteryBadge(this.buttons!.children[0]!);
  }

  private createContent(isFull: boolean): Node {
    const { margin, padding, iconScale } = piggyBankWindowStyle;
    const { payments, piggyBank } = quarvel;
    const font = FONTS.WINDOW_SMALL_TEXT!;
    const countDown = new CountDown(piggyBank.getLeftTime(), { onFinish: () => this.closeIfOpen() });
    const timer = [generateOnlyText('messages:PiggyBankWindow.text2', font), new CountDownView(countDown, { font })];
    const pig = new Spine('@piggybank_window#json#piggy_json');
    pig.setIdle(isFull ? 'piggy_full' : 'piggy_bank');
    const gold = new Sprite('@reward_icons#frame#gold_small_png');
    gold.setScale(iconScale);
    const amount = generateOnlyText(String(formatAmount(piggyBank.getInfo()!.amount)), FONTS.WINDOW_TEXT!);
    const price = payments.getPrice(piggyBank.getProduct()!);
    const explanation = Messages.get(`PiggyBankWindow.text1${isFull ? '.Full' : ''}`, { price });
    const description = createParagraph(explanation, font, { width: forMode(windowSizes.contentWidth) });
    const balance = [generateOnlyText('messages:Balance', font), gold, amount];
    return new Layout(
      [new Layout(timer, { margin }), pig, new Layout(balance, { margin }), description, ...createLotteryFooter()],
      {
        direction: TOP_TO_BOTTOM,
        margin,
        padding: forMode(padding),
      },
    );
  }
}

import type { Node } from '../../../engine';
import { Messages } from '../../core/Messages';
import { findSource } from '../../core/platform/sources';
import { addFonts } from '../../core/styles/addFonts';
import { FONTS } from '../../core/styles/FONTS';
import { styleTable } from '../../core/styles/styles';
import { quarvel } from '../../quarvel';
import { Button } from '../../ui/buttons/Button';
import type { ButtonImagesName } from '../../ui/buttons/ButtonLook';
import { ALIGN_END, ALIGN_START, TOP_TO_BOTTOM } from '../../ui/layout/arrangeWithMargins';
import { Layout } from '../../ui/layout/Layout';
import { generateOnlyText } from '../../ui/text/generateOnlyText';
import { findMoneyProduct, type MoneyProduct } from '../MoneyProducts';
import { addLotteryBadge } from '../views/addLotteryBadge';
import { ProductPriceView } from '../views/ProductPriceView';

addFonts({ SUBSCRIPTION_BUTTON_ADDITIONAL_TEXT: { size: 30 } });

export const subscriptionButtonsStyle = styleTable('SubscriptionButtons', {
  width: 410,
  height: 120,
  margin: 40,
  /** Free space beside the price, left and right together. */
  sideRoom: 50,
  caption: { width: 440, margin: 6 },
});

interface SubscriptionButtonsOptions {
  isActive: boolean;
  onBuy: (product: MoneyProduct) => void;
  onClose: () => void;
}

/** Offers a free week, as long as the player can try it, and a month. Subscribers only get "OK". */
export function createSubscriptionButtons({ isActive, onBuy, onClose }: SubscriptionButtonsOptions): Node {
  const { width, height, margin } = subscriptionButtonsStyle;
  if (isActive) {
    const look = { width, height, button_images: Button.Images.button_green, font: FONTS.BIG_BUTTON_TEXT };
    return new Button({ ...look, text: 'messages:OK', onClicked: onClose });
  }
  const { withTerms } = findSource().subscription ?? {};
  const [week, month] = ['subsWeek', 'subsMonth'].map((key) => findMoneyProduct(key)!) as [MoneyProduct, MoneyProduct];
  const monthPrice = withTerms ? write('iosMonthButton', month) : quarvel.payments.getPrice(month);
  const monthButton = createButton(monthPrice, 'button_blue', () => onBuy(month));
  addLotteryBadge(monthButton);
  if (!quarvel.subscription!.canBuyTrial()) return monthButton;
  const weekPrice = write(withTerms ? 'iosWeekButton' : 'Free', week);
  const weekButton = createButton(weekPrice, 'button_green', () => onBuy(week));
  const trial = week.trial?.startsWith('3 day') ? 'ThreeDaysAdditional' : 'OneDayAdditional';
  const weekText = write(withTerms ? 'iOSThreeDaysAdditional' : trial, week);
  const monthText = write('MonthlyAdditional', month);
  if (quarvel.config.type === 'merge') {
    const buttons = [addCaptions(weekButton, { above: weekText }), addCaptions(monthButton, { above: monthText })];
    return new Layout(buttons, { margin, align: ALIGN_END });
  }
  const weekCaptions = { above: withTerms && write('weekButtonTitle', week), below: weekText };
  const monthCaptions = withTerms ? { above: write('monthButtonTitle', month) } : { below: monthText };
  const buttons = [addCaptions(weekButton, weekCaptions), addCaptions(monthButton, monthCaptions)];
  return new Layout(buttons, { margin, align: ALIGN_START });
}

const write = (name: string, product: MoneyProduct): string =>
  Messages.get(`SubscriptionWindow.${name}`, { price: quarvel.payments.getPrice(product) });

function createButton(price: string, image: ButtonImagesName, onClicked: () => void): Button {
  const { width, height, sideRoom } = subscriptionButtonsStyle;
  const fitTo = { width: width - sideRoom, height };
  const content = new ProductPriceView(price, { font: FONTS.BIG_BUTTON_TEXT!, fitTo });
  // A swipe doesn't buy.
  const look = { width, height, button_images: Button.Images[image], content };
  return new Button({ ...look, ignoreOnTouchMoved: true, onClicked });
}

function addCaptions(button: Node, { above, below }: { above?: string; below?: string }): Node {
  const { width, margin } = subscriptionButtonsStyle.caption;
  const createCaption = (text?: string) => {
    if (!text) return undefined;
    const caption = generateOnlyText(text, FONTS.SUBSCRIPTION_BUTTON_ADDITIONAL_TEXT!);
    caption.setHorizontalAlignment('center');
    caption.fitTo(width);
    return caption;
  };
  return new Layout([createCaption(above), button, createCaption(below)], { direction: TOP_TO_BOTTOM, margin });
}

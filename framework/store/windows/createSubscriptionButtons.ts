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
  if (isActive)
    return new Button({
      width,
      height,
      button_images: Button.Images.button_green,
      text: 'messages:OK',
      font: FONTS.BIG_BUTTON_TEXT,
      onClicked: onClose,
    });
  const { payments, subscription } = quarvel;
  const { withTerms } = findSource().subscription ?? {};
  const [week, month] = ['subsWeek', 'subsMonth'].map((key) => findMoneyProduct(key)!) as [MoneyProduct, MoneyProduct];
  const write = (name: string, product: MoneyProduct) =>
    Messages.get(`SubscriptionWindow.${name}`, { price: payments.getPrice(product) });
  const create = (product: MoneyProduct, image: ButtonImagesName, text: string) =>
    new Button({
      width,
      height,
      button_images: Button.Images[image],
      content: new ProductPriceView(text, {
        font: FONTS.BIG_BUTTON_TEXT!,
        fitTo: { width: width - subscriptionButtonsStyle.sideRoom, height },
      }),
      onClicked: () => onBuy(product),
    });
  const monthButton = create(
    month,
    'button_blue',
    withTerms ? write('iosMonthButton', month) : payments.getPrice(month),
  );
  addLotteryBadge(monthButton);
  if (!subscription!.canBuyTrial()) return monthButton;
  const trial = week.trial?.startsWith('3 day') ? 'ThreeDaysAdditional' : 'OneDayAdditional';
  const weekButton = create(week, 'button_green', write(withTerms ? 'iosWeekButton' : 'Free', week));
  const weekText = write(withTerms ? 'iOSThreeDaysAdditional' : trial, week);
  const monthText = write('MonthlyAdditional', month);
  if (quarvel.config.type === 'merge') {
    const buttons = [addCaptions(weekButton, { above: weekText }), addCaptions(monthButton, { above: monthText })];
    return new Layout(buttons, { margin, align: ALIGN_END });
  }
  const [weekTitle, monthTitle] = withTerms ? [write('weekButtonTitle', week), write('monthButtonTitle', month)] : [];
  return new Layout(
    [
      addCaptions(weekButton, { above: weekTitle, below: weekText }),
      addCaptions(monthButton, { above: monthTitle, below: withTerms ? undefined : monthText }),
    ],
    { margin, align: ALIGN_START },
  );
}

function addCaptions(button: Node, { above, below }: { above?: string; below?: string }): Node {
  const { width, margin } = subscriptionButtonsStyle.caption;
  const write = (text?: string) => {
    if (!text) return undefined;
    const caption = generateOnlyText(text, FONTS.SUBSCRIPTION_BUTTON_ADDITIONAL_TEXT!);
    caption.setHorizontalAlignment('center');
    caption.fitTo(width);
    return caption;
  };
  return new Layout([write(above), button, write(below)], { direction: TOP_TO_BOTTOM, margin });
}

import { type ByMode, forMode, type Node, Sprite } from '../../../engine';
import { findSource } from '../../core/platform/sources';
import { addFonts } from '../../core/styles/addFonts';
import { FONTS } from '../../core/styles/FONTS';
import { outlined } from '../../core/styles/outlined';
import { styleTable } from '../../core/styles/styles';
import { CountDown } from '../../core/time/CountDown';
import { quarvel } from '../../quarvel';
import { isLinkLoaded } from '../../resources/virtualLinks';
import { TOP_TO_BOTTOM } from '../../ui/layout/arrangeWithMargins';
import { Layout } from '../../ui/layout/Layout';
import { createPicture, listPictureBundles, type PictureStyle } from '../../ui/spine/createPicture';
import { createPlate } from '../../ui/sprites/createPlate';
import { generateOnlyText } from '../../ui/text/generateOnlyText';
import { CountDownView } from '../../ui/widgets/CountDownView';
import { createUnframedStyle } from '../../ui/window/createUnframedStyle';
import { Window } from '../../ui/window/Window';
import { RewardsListComponent } from '../../windows/RewardsListComponent';
import type { MoneyProduct } from '../MoneyProducts';
import { createLotteryFooter } from '../views/createLotteryFooter';
import { createSubscriptionButtons } from './createSubscriptionButtons';
import { createRestoreLink, createTerms } from './subscriptionLinks';

addFonts({
  SUBSCRIPTION_TITLE: outlined(84),
  SUBSCRIPTION_MAIN_TEXT: outlined(40),
  SUBSCRIPTION_NOTE_TEXT: outlined(30),
  SUBSCRIPTION_TIMER_TEXT: { size: 40 },
});

export const subscriptionWindowStyle = styleTable('SubscriptionWindow', {
  /** Distance between the reward, the text, the buttons and the notes. */
  margin: [55, 30, 30] as ByMode<number>,
  textWidths: [1200, 1700, 1700] as ByMode<number>,
  /** Title above the reward. Some games have none. */
  title: '',
  /** True to show the window with its frame. */
  hasBackground: false,
  /** Character above the reward. */
  person: {} as PictureStyle,
  timer: { width: 330, height: 60, margin: 20, iconMargin: 8, textMargin: 15 },
  /** Free space above, for the counters, and below. */
  padding: { top: [120, 40, 40] as ByMode<number>, bottom: 40 },
});

/** Stands left of the countdown. Some games have none. */
const timerIcon = '@subscription_window#frame#subscription_timer_png';

/** Creates the view of the daily reward. By default a plain list; games can replace it. */
export const subscriptionPrize = {
  create: (): Node => new RewardsListComponent(quarvel.subscription!.calcReward(), { maxRows: 1 }),
};

/** Sells the subscription. Subscribers see the time until their next reward, or go on to the reward. */
export class SubscriptionWindow extends Window {
  private readonly isActive = quarvel.subscription!.isActive();
  private readonly isRewardReady = quarvel.subscription!.isRewardReady();

  protected override listBundles(): string[] {
    return ['reward_icons', 'subscription_window', ...listPictureBundles(subscriptionWindowStyle.person)];
  }

  protected override onWindowLoaded(): void {
    if (!this.isActive) quarvel.eventLogger.logEvent('subscription_window_open');
    const { hasBackground, title } = subscriptionWindowStyle;
    super.onWindowLoaded({
      name: 'SubscriptionWindow',
      content: () => this.createContent(),
      ...(hasBackground ? { title } : { noBackground: true, styles: createUnframedStyle() }),
      adjustToContent: true,
      closeButtonDelay: 1,
      onClose: () => {
        if (quarvel.subscription!.isRewardReady()) quarvel.windows.open('SubscriptionRewardWindow');
      },
    });
  }

  private createContent(): Node {
    const { margin, padding, title, hasBackground, person } = subscriptionWindowStyle;
    const buttons = createSubscriptionButtons({
      isActive: this.isActive,
      onBuy: (product) => this.buySubscription(product),
      onClose: () => this.close(),
    });
    const parts = [
      title && !hasBackground ? generateOnlyText(title, FONTS.SUBSCRIPTION_TITLE!) : undefined,
      createPicture(person),
      subscriptionPrize.create(),
      this.createInfo(),
      buttons,
      ...this.createFooter(),
      ...createLotteryFooter(),
    ];
    return new Layout(parts, {
      direction: TOP_TO_BOTTOM,
      margin: forMode(margin),
      padding: { top: forMode(padding.top), bottom: padding.bottom },
    });
  }

  private createInfo(): Node {
    if (this.isRewardReady) return createText('messages:SubscriptionWindow.RewardIsReadyText');
    if (!this.isActive) return createText('messages:SubscriptionWindow.MainText');
    // The island tells that today's reward is paid; other games only count down.
    if (quarvel.config.type !== 'merge') return this.createTimer();
    const { textMargin: margin } = subscriptionWindowStyle.timer;
    const description = createText('messages:SubscriptionWindow.RewardTimerDescription');
    return new Layout([this.createTimer(), description], { direction: TOP_TO_BOTTOM, margin });
  }

  private createTimer(): Node {
    const { width, height, margin, iconMargin } = subscriptionWindowStyle.timer;
    const font = FONTS.SUBSCRIPTION_TIMER_TEXT!;
    const plate = createPlate('@subscription_window#frame#subscription_amount_png', { width, height });
    const countDown = new CountDown(quarvel.subscription!.getLeftTime()!, { onFinish: () => this.closeIfOpen() });
    const clock = new CountDownView(countDown, { font, showHours: true, background_content: plate });
    const icon = isLinkLoaded(timerIcon) ? new Sprite(timerIcon) : undefined;
    const direction = quarvel.config.type === 'merge' ? undefined : TOP_TO_BOTTOM;
    const label = generateOnlyText('messages:SubscriptionWindow.RewardTimerText', font);
    return new Layout([label, new Layout([icon, clock], { margin: iconMargin })], { margin, direction });
  }

  private createFooter(): Node[] {
    const { config } = quarvel;
    const note =
      config.type === 'merge' ? [createText('messages:SubscriptionWindow.note', FONTS.SUBSCRIPTION_NOTE_TEXT)] : [];
    if (!findSource().subscription?.withTerms) return note;
    return [...note, createTerms(), ...(this.isActive ? [] : [createRestoreLink()])];
  }

  private buySubscription(product: MoneyProduct): void {
    const { notification, payments, subscription } = quarvel;
    // It may have been restored while the window was open.
    if (!subscription!.isActive()) payments.buy(product, () => this.closeIfOpen());
    else {
      notification.create('messages:Product.PurchaseCancelled');
      this.close();
    }
  }
}

function createText(key: string, font = FONTS.SUBSCRIPTION_MAIN_TEXT!): Node {
  const text = generateOnlyText(key, font);
  text.setDimensions(forMode(subscriptionWindowStyle.textWidths));
  text.setHorizontalAlignment('center');
  return text;
}

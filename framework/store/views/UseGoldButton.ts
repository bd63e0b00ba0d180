import { type Size, Sprite } from '../../../engine';
import { noop } from '../../core/noop';
import { addFonts } from '../../core/styles/addFonts';
import { FONTS } from '../../core/styles/FONTS';
import type { FontStyle } from '../../core/styles/FontStyle';
import { styleTable } from '../../core/styles/styles';
import { toArray } from '../../core/toArray';
import { missionTypes } from '../../data/missionTypes';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import { Button, type ButtonSettings } from '../../ui/buttons/Button';
import { Layout } from '../../ui/layout/Layout';
import { generateTTFText } from '../../ui/text/generateTTFText';
import { windowSizes } from '../../ui/window/windowSizes';

addFonts({ PRICE_BUTTON_TEXT: FONTS.BUTTON_TEXT! });

export const useGoldButtonStyle = styleTable('UseGoldButton', {
  ruby: '@reward_icons#frame#reward_gold_png',
  coin: '@reward_icons#frame#reward_coin_png',
  margin: 8,
  iconScale: 1,
});

export interface UseGoldOptions {
  /** Whole rubies; 0 is free. */
  price: number;
  /** While the coin mission runs, the price is paid in coins instead. */
  canCoins?: boolean;
  /** Returning false cancels the purchase before the price is taken. */
  filter?: () => boolean;
  /** Must grant the product synchronously, so that price and product are in one save. Only animations may follow. */
  onClicked?: () => void;
  /** Names of the analytics events for a paid click. */
  eventName?: string | string[];
  /** Frames of the ruby icon and the coin icon. */
  image?: string;
  coinImage?: string;
  font?: FontStyle;
  button_images?: ButtonSettings['button_images'];
  disabled?: boolean;
  /** Prices always need it. */
  needsReading?: boolean;
}

type ButtonSize = Partial<Size & { margin: number; iconScale: number }>;

/** Only the merge game has coins. */
type CoinGame = { takeCoins?(amount: number): boolean };

/** Button with a price in rubies. A click takes the price first, then calls `onClicked`. */
export class UseGoldButton extends Button {
  /** Coins for one ruby. */
  static readonly RUBY_COINS_RATE = 5;

  readonly price: number;
  readonly useCoins: boolean;

  constructor(options: UseGoldOptions, styles: ButtonSize = {}) {
    const { button_images = Button.Images.button_blue, disabled, needsReading } = options;
    const useCoins = options.price !== 0 && !!options.canCoins && isCoinsTime();
    const price = useCoins ? options.price * UseGoldButton.RUBY_COINS_RATE : options.price;
    const sale = { ...options, price, useCoins };
    const size = { ...windowSizes.button, ...useGoldButtonStyle, ...styles };
    super({
      button_images,
      disabled,
      width: size.width,
      height: size.height,
      onClicked: () => sell(sale),
      needsReading: price !== 0 || needsReading,
      ...(price === 0
        ? { text: 'messages:UseGoldButton.free', font: options.font }
        : { content: createPrice(price, { ...sale, ...size }) }),
    });
    this.price = price;
    this.useCoins = useCoins;
  }
}

interface Sale extends UseGoldOptions {
  useCoins: boolean;
}

/** True also for an ended coin mission until its result was shown, because the player still sees it as running. */
const isCoinsTime = () => !!quarvel.missionManager.findByType(missionTypes.TYPE_COINS_TIME);

interface PriceOptions extends Pick<UseGoldOptions, 'image' | 'coinImage' | 'font'> {
  useCoins?: boolean;
  margin?: number;
  iconScale?: number;
}

/** Creates the icon and amount of a price, for the content of a button. */
export function createPrice(price: number, options: PriceOptions = {}): Layout {
  const { ruby, coin, ...sizes } = useGoldButtonStyle;
  const { image = ruby, coinImage = coin, font = FONTS.PRICE_BUTTON_TEXT!, useCoins } = options;
  const { margin, iconScale } = { ...sizes, ...options };
  const icon = new Sprite(useCoins ? coinImage : image);
  icon.setScale(iconScale);
  return new Layout([icon, generateTTFText(price, font)], { margin });
}

function sell({ price, useCoins, filter = () => true, onClicked = noop, eventName = [] }: Sale): void {
  if (!filter()) return;
  const game = levels.currentGame as CoinGame | undefined;
  const isPaid = useCoins ? game?.takeCoins?.(price) : quarvel.user.takeGold(price);
  if (!isPaid) return;
  if (price !== 0) {
    for (const name of toArray(eventName))
      quarvel.eventLogger.logEvent(useCoins ? name.replace('_ruby', '_coins') : name, { amount: price });
  }
  onClicked();
}

import { Sprite } from '../../../engine';
import { noop } from '../../core/noop';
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

export const useGoldButtonStyle = styleTable('UseGoldButton', { width: 300, height: 110, margin: 8, iconScale: 1 });

export interface UseGoldOptions {
  /** Whole rubies; 0 is free. */
  price: number;
  /** While coins are in season, the player pays with coins instead. */
  canCoins?: boolean;
  /** Asked before anything is taken. */
  filter?: () => boolean;
  /**
   * Gives what was bought, in the same turn in which the price was taken: one save has both. Only pictures may come
   * later.
   */
  onClicked?: () => void;
  /** Names under which a paid click is counted. */
  eventName?: string | string[];
  /** Pictures of a ruby and of a coin. */
  image?: string;
  coinImage?: string;
  font?: FontStyle;
  button_images?: ButtonSettings['button_images'];
  disabled?: boolean;
}

type ButtonSize = Partial<typeof useGoldButtonStyle>;

/** The game on the island has coins of its own. */
type CoinGame = { takeCoins?(amount: number): boolean };

/** Sells something: it shows the price, takes it, and only then does what it is there for. */
export class UseGoldButton extends Button {
  /** Coins for one ruby. */
  static readonly RUBY_COINS_RATE = 5;

  readonly price: number;
  readonly useCoins: boolean;

  constructor(options: UseGoldOptions, styles: ButtonSize = {}) {
    const { button_images = Button.Images.button_blue, disabled } = options;
    const useCoins = options.price !== 0 && !!options.canCoins && isCoinsTime();
    const price = useCoins ? options.price * UseGoldButton.RUBY_COINS_RATE : options.price;
    const sale = { ...options, price, useCoins };
    const size = { ...useGoldButtonStyle, ...styles };
    super({
      button_images,
      disabled,
      width: size.width,
      height: size.height,
      onClicked: () => sell(sale),
      ...(price === 0
        ? { text: 'messages:UseGoldButton.free', font: options.font }
        : { content: createPrice(sale, size) }),
    });
    this.price = price;
    this.useCoins = useCoins;
  }
}

interface Sale extends UseGoldOptions {
  useCoins: boolean;
}

/** Also while a season that is over waits to be praised: until then the player sees it. */
const isCoinsTime = () => !!quarvel.missionManager.findByType(missionTypes.TYPE_COINS_TIME);

function createPrice(sale: Sale, { margin, iconScale }: typeof useGoldButtonStyle): Layout {
  const { image = '@reward_icons#frame#reward_gold_png', coinImage = '@reward_icons#frame#reward_coin_png' } = sale;
  const icon = new Sprite(sale.useCoins ? coinImage : image);
  icon.setScale(iconScale);
  return new Layout([icon, generateTTFText(sale.price, sale.font ?? FONTS.BUTTON_TEXT!)], { margin });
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

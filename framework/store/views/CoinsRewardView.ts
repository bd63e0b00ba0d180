import {
  backOut,
  delay,
  ease,
  fadeIn,
  fadeOut,
  moveTo,
  Node,
  removeSelf,
  rotateBy,
  Sprite,
  scaleTo,
  sequence,
  spawn,
} from '../../../engine';
import { addFonts } from '../../core/styles/addFonts';
import { COLORS } from '../../core/styles/COLORS';
import { FONTS } from '../../core/styles/FONTS';
import { styleTable } from '../../core/styles/styles';
import { flightTargets } from '../../ui/effects/flightTargets';
import { generateOnlyText } from '../../ui/text/generateOnlyText';

addFonts({
  COINS_REWARD_TEXT: {
    size: 120,
    color: COLORS.COINS_REWARD_YELLOW,
    stroke: { color: COLORS.COINS_REWARD_STROKE_COLOR, size: 3 },
  },
});

export const coinsRewardViewStyle = styleTable('CoinsRewardView', {
  coin: '@menubar#frame#coin_png',
  count: 6,
  radius: 80,
});

const APPEAR_SECONDS = 0.4;
const SHOW_TEXT_SECONDS = 1.2;
const COLLECT_SECONDS = 0.5;
/** Pause between two coins. */
const STEP_SECONDS = 0.01;

/** A burst of coins that fly to the counter of gold. Add it where the gold was won; it removes itself. */
export class CoinsRewardView extends Node {
  /**
   * @param amount shown above the coins; without it there are only coins
   * @param target the counter; by default that of the running level, else the one at the top
   */
  collectCoins(amount?: number, target = flightTargets.levelGold ?? flightTargets.GoldItem): void {
    const coins = this.drawCoinsInCircle().sort((a, b) => a.x - b.x);
    const end = target && this.getRelativeCoordinates(target);
    coins.forEach((coin, place) => {
      const fly = end && spawn(moveTo(COLLECT_SECONDS, end.x, end.y), rotateBy(COLLECT_SECONDS, 180));
      const wait = delay(APPEAR_SECONDS + STEP_SECONDS * place);
      coin.runAction(sequence(wait, ...(fly ? [fly] : [fadeOut(COLLECT_SECONDS)]), removeSelf()));
    });
    if (amount) this.showAmount(amount);
    this.runAction(sequence(delay(2), removeSelf()));
  }

  private drawCoinsInCircle(): Sprite[] {
    const { coin: image, count, radius } = coinsRewardViewStyle;
    return Array.from({ length: count }, (_, place) => {
      const angle = (2 * Math.PI * place) / count;
      // Radius and position vary by up to a quarter, so that the coins form no exact circle.
      const scatter = () => radius * (0.75 + 0.5 * Math.random());
      const [x, y] = [scatter() * Math.cos(angle), scatter() * Math.sin(angle)];
      const coin = new Sprite(image);
      coin.setPosition(x, y);
      coin.rotation = 120 * Math.random() - 60;
      coin.setScale(0);
      coin.runAction(spawn(moveTo(APPEAR_SECONDS, 1.2 * x, 1.2 * y), scaleTo(APPEAR_SECONDS, 1)));
      this.addChild(coin);
      return coin;
    });
  }

  private showAmount(amount: number): void {
    const text = generateOnlyText(`+${amount}`, FONTS.COINS_REWARD_TEXT!);
    text.setScale(0.5);
    text.opacity = 0;
    text.runAction(ease(scaleTo(SHOW_TEXT_SECONDS, 1), backOut));
    text.runAction(sequence(fadeIn(0.2), delay(SHOW_TEXT_SECONDS - 0.2), fadeOut(0.2), removeSelf()));
    this.addChild(text, 1);
  }
}

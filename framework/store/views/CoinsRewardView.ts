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
import { overrideStyles } from '../../core/styles/overrideStyles';
import { type StylePatch, styleTable } from '../../core/styles/styles';
import { flightTargets } from '../../ui/effects/flightTargets';
import { createPicture } from '../../ui/spine/createPicture';
import { generateOnlyText } from '../../ui/text/generateOnlyText';

addFonts({
  COINS_REWARD_TEXT: {
    size: 120,
    color: COLORS.COINS_REWARD_YELLOW,
    stroke: { color: COLORS.COINS_REWARD_STROKE_COLOR, size: 3 },
  },
});

/** Coins in a circle. `baseAngle` is in degrees. */
interface Ring {
  radiusX: number;
  radiusY: number;
  count: number;
  scale: number;
  baseAngle?: number;
}

export const coinsRewardViewStyle = styleTable('CoinsRewardView', {
  coin: '@menubar#frame#coin_png',
  rings: [{ radiusX: 80, radiusY: 80, count: 6, scale: 1 }] as readonly Ring[],
  /** Moves each coin by up to a quarter of its distance, so that the coins form no exact circle. */
  randomOffset: true,
  /** Plays sparks in the middle, in bundles that have them. */
  sparkAnimation: true,
  sparks: '@game#json#coins_reward_json',
  textScale: 1,
});

interface CoinsRewardOptions extends StylePatch<typeof coinsRewardViewStyle> {
  /** The counter; by default that of the running level, else the one at the top. */
  target?: Node;
  /** Seconds during which the amount grows. */
  showTextTime?: number;
}

const APPEAR_SECONDS = 0.4;
const SHOW_TEXT_SECONDS = 1.2;
const COLLECT_SECONDS = 0.5;
/** Pause between two coins. */
const STEP_SECONDS = 0.01;

/** A burst of coins that fly to the counter of gold. Add it where the gold was won; it removes itself. */
export class CoinsRewardView extends Node {
  private readonly style: typeof coinsRewardViewStyle;

  constructor(private readonly options: CoinsRewardOptions = {}) {
    super();
    const { target: _target, showTextTime: _time, ...styles } = options;
    this.style = overrideStyles(coinsRewardViewStyle, styles, { copy: true });
  }

  /** @param amount shown above the coins; without it there are only coins */
  collectCoins(amount?: number): void {
    const { rings, sparkAnimation, sparks } = this.style;
    const { target = flightTargets.levelGold ?? flightTargets.GoldItem } = this.options;
    const coins = rings.flatMap((ring) => this.drawCoinsInCircle(ring)).sort((a, b) => a.x - b.x);
    const end = target && this.getRelativeCoordinates(target);
    coins.forEach((coin, place) => {
      const fly = end && spawn(moveTo(COLLECT_SECONDS, end.x, end.y), rotateBy(COLLECT_SECONDS, 180));
      const wait = delay(APPEAR_SECONDS + STEP_SECONDS * place);
      coin.runAction(sequence(wait, ...(fly ? [fly] : [fadeOut(COLLECT_SECONDS)]), removeSelf()));
    });
    if (amount) this.showAmount(amount);
    const burst = sparkAnimation && createPicture({ json: sparks, open: 'animation', idle: false });
    if (burst) this.addChild(burst);
    this.runAction(sequence(delay(2), removeSelf()));
  }

  private drawCoinsInCircle({ radiusX, radiusY, count, scale, baseAngle = 0 }: Ring): Sprite[] {
    const { coin: image, randomOffset } = this.style;
    const scatter = () => (randomOffset ? 0.75 + 0.5 * Math.random() : 1);
    return Array.from({ length: count }, (_, place) => {
      const angle = (2 * Math.PI * place) / count + (baseAngle * Math.PI) / 180;
      const [x, y] = [scatter() * radiusX * Math.cos(angle), scatter() * radiusY * Math.sin(angle)];
      const coin = new Sprite(image);
      coin.setPosition(x, y);
      coin.rotation = 120 * Math.random() - 60;
      coin.setScale(0);
      coin.runAction(spawn(moveTo(APPEAR_SECONDS, 1.2 * x, 1.2 * y), scaleTo(APPEAR_SECONDS, scale)));
      this.addChild(coin, 1);
      return coin;
    });
  }

  private showAmount(amount: number): void {
    const { textScale } = this.style;
    const { showTextTime = SHOW_TEXT_SECONDS } = this.options;
    const text = generateOnlyText(`+${amount}`, FONTS.COINS_REWARD_TEXT!);
    text.setScale(0.5 * textScale);
    text.opacity = 0;
    text.runAction(ease(scaleTo(showTextTime, textScale), backOut));
    text.runAction(sequence(fadeIn(0.2), delay(showTextTime - 0.2), fadeOut(0.2), removeSelf()));
    this.addChild(text, 2);
  }
}

import { type Node, Sprite } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { formatUnlimitedLives } from '../../../framework/data/rewards/formatUnlimitedLives';
import { quarvel } from '../../../framework/quarvel';
import { UseGoldButton } from '../../../framework/store/views/UseGoldButton';
import { Button } from '../../../framework/ui/buttons/Button';
import { TOP_TO_BOTTOM } from '../../../framework/ui/layout/arrangeWithMargins';
import { Layout } from '../../../framework/ui/layout/Layout';
import { createPlate } from '../../../framework/ui/sprites/createPlate';
import { generateOnlyText } from '../../../framework/ui/text/generateOnlyText';
import { getGame } from '../../model/Game';
import { feastStyle } from './feastStyles';

export interface Pack {
  /** Event name for analytics. */
  type: 'energy' | 'coins';
  /** In rubies. */
  price: number;
  energy: number;
  coins?: number;
  /** Duration of the bonus worker. */
  worker?: string;
}

/** The contest's pack, sold for rubies. Payment and delivery are saved together. */
export function createFeastPack(pack: Pack, onBought: () => void): Node {
  const style = feastStyle.pack;
  const { type, price, energy, coins } = pack;
  const worker = pack.worker && formatUnlimitedLives(pack.worker);
  const parts = [createPart('energy', `x${energy}`)];
  if (coins) parts.push(createPart('coins', `x${coins}`));
  if (worker) parts.push(createPart('worker', worker.title));
  const buy = () => {
    quarvel.eventLogger.logEvent(`${type}_feast_pack_buy`);
    const reward = { energy, coins, worker };
    for (const [kind, prize] of Object.entries(reward)) if (prize) getGame().addReward(kind, prize);
    quarvel.windows.open('RewardWindow', { reward, isPaid: true });
    onBought();
  };
  const button = new UseGoldButton(
    { price, eventName: `${type}_feast_pack_ruby`, button_images: Button.Images.button_green, onClicked: buy },
    style.button,
  );
  const plate = createPlate('@main#frame#light_bg_png', style);
  const column = new Layout([new Layout(parts, { margin: style.images.margin }), button], {
    direction: TOP_TO_BOTTOM,
    margin: style.margin,
  });
  column.setAnchorPoint(0.5, 0.5);
  column.setPosition(style.width / 2, style.height / 2);
  plate.addChild(column);
  return plate;
}

function createPart(name: string, amount: string): Node {
  const { height, textWidth } = feastStyle.pack.images;
  const image = new Sprite(`@energy_feast#frame#pack_${name}`);
  image.setScale(height / image.height);
  const text = generateOnlyText(amount, FONTS.FEAST_PACK_TEXT!);
  text.fitTo(textWidth);
  return new Layout([image, text], { direction: TOP_TO_BOTTOM });
}

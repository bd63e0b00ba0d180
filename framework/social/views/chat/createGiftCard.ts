import { type Node, Sprite } from '../../../../engine';
import { humanReadableNumber } from '../../../core/humanReadableNumber';
import { FONTS } from '../../../core/styles/FONTS';
import { isPayable } from '../../../data/rewards/payable';
import type { Reward } from '../../../data/rewards/Reward';
import { Button } from '../../../ui/buttons/Button';
import { HORIZONTAL, TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { fitToBox } from '../../../ui/layout/fitToBox';
import { Layout } from '../../../ui/layout/Layout';
import { createScale9Sprite } from '../../../ui/sprites/createScale9Sprite';
import { createParagraph } from '../../../ui/text/createParagraph';
import { RewardsListComponent } from '../../../windows/RewardsListComponent';
import { type ChatMessage, hasOpenGift, isGiftTaken } from '../../ChatMessage';
import type { Gift } from '../../readGift';
import type { ServerChat } from '../../ServerChat';
import { chatFrame, chatStyle } from './chatStyle';

/** Shows a gift of the support team, with buttons while the player can still take it. */
export function createGiftCard(message: ChatMessage, gift: Gift, chat: ServerChat, maxWidth: number): Node {
  const { margin } = chatStyle.gift;
  const width = Math.min(maxWidth, chatStyle.gift.maxWidth);
  const { presents } = gift;
  const hasHeroes = presents?.herolevels !== undefined && isPayable('herolevels');
  const text = hasHeroes ? 'messages:AdminGiftsHeroes' : 'messages:AdminGiftsText';
  const heading = presents && createParagraph(text, FONTS.CHAT_TEXT!, { width });
  const content = presents ? createRewards(presents, width, hasHeroes ? 3 : 2) : createQuestion(gift, width);
  const box = createBox(content, width, isGiftTaken(message));
  const buttons = hasOpenGift(message) && createButtons(message, gift, chat);
  return new Layout([heading, box, buttons], { direction: TOP_TO_BOTTOM, margin });
}

function createRewards(presents: Reward, width: number, amountInRow: number): Node {
  const list = new RewardsListComponent(presents, {
    font: FONTS.REWARD_WINDOW_REWARDS_TEXT,
    amountInRow,
    noImage: true,
    reward: { direction: HORIZONTAL },
  });
  fitToBox(list, { width: width * 0.9, height: Number.POSITIVE_INFINITY });
  return list;
}

function createQuestion({ progress, metha }: Gift, width: number): Node {
  const write = (text: string, values = {}) =>
    createParagraph(text, FONTS.CHAT_TEXT!, { width: width - 2 * chatStyle.gift.padding }, values);
  if (!progress) return write(metha?.question ?? 'messages:AdminSetMethaProgress.Text.Unavailable');
  return write('messages:AdminSetProgress.Text', { levelNo: humanReadableNumber(progress.episode, progress.level) });
}

function createBox(content: Node, width: number, isTaken: boolean): Node {
  const { padding, minHeight } = chatStyle.gift;
  const box = createScale9Sprite(chatFrame('gift_bg'));
  box.setContentSize(width, Math.max(minHeight, content.height * content.scaleY + 2 * padding));
  content.setPosition(width / 2, box.height / 2);
  box.addChild(content);
  if (!isTaken) return box;
  const check = new Sprite(chatFrame('gift_check'));
  check.setPosition(width - check.width / 2, check.height / 2);
  box.addChild(check);
  return box;
}

function createButtons(message: ChatMessage, gift: Gift, chat: ServerChat): Node {
  const { button: size, margin } = chatStyle.gift;
  const { button_red, button_green } = Button.Images;
  const create = (text: string, isAccepted: boolean) =>
    new Button({
      ...size,
      text,
      button_images: isAccepted ? button_green : button_red,
      onClicked: () => chat.acceptGift(message, isAccepted),
    });
  const refuse = !gift.presents && create('messages:No', false);
  return new Layout([refuse, create(gift.progress ? 'messages:Yes' : 'messages:Accept', true)], { margin });
}

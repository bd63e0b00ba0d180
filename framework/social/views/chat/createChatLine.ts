import { Node, Sprite } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import type { FontStyle } from '../../../core/styles/FontStyle';
import { quarvel } from '../../../quarvel';
import { createPlate } from '../../../ui/sprites/createPlate';
import { createLabel } from '../../../ui/text/generateOnlyText';
import type { LabelTTF } from '../../../ui/text/LabelTTF';
import type { ChatMessage } from '../../ChatMessage';
import type { ServerChat } from '../../ServerChat';
import { chatFrame, chatStyle } from './chatStyle';
import { createGiftCard } from './createGiftCard';

/** Creates a line of the conversation. It is as wide as the screen. */
export function createChatLine(message: ChatMessage, chat: ServerChat, width: number): Node {
  return message.type === 'service' ? createServiceLine(message, width) : createBubbleLine(message, chat, width);
}

function createServiceLine({ text }: ChatMessage, width: number): Node {
  const label = write(text, FONTS.CHAT_SERVICE_TEXT!, width - 2 * chatStyle.service.padding);
  label.setHorizontalAlignment('center');
  const line = new Node();
  line.setContentSize(width, label.height + 2 * chatStyle.service.padding);
  label.setPosition(width / 2, line.height / 2);
  line.addChild(label);
  return line;
}

/** Support's messages are on the left, the player's on the right with a check mark. */
function createBubbleLine(message: ChatMessage, chat: ServerChat, width: number): Node {
  const { bubble, gift } = chatStyle;
  const { padding } = bubble;
  const room = width - 2 * (chatStyle.sidePadding + padding);
  const textWidth = Math.min(room, Math.max(bubble.minWidth, Math.min(bubble.maxWidth, width * bubble.fraction)));
  const content = message.gift
    ? createGiftCard(message, message.gift, chat, Math.min(textWidth, width * gift.fraction))
    : write(message.text, FONTS.CHAT_TEXT!, textWidth);
  const size = { width: textWidth + 2 * padding, height: content.height + 2 * padding + bubble.timeHeight };
  const panel = createPlate(chatFrame(message.isResponse ? 'white_bubble' : 'green_bubble'), size);
  content.setAnchorPoint(message.gift ? 0.5 : 0, 1);
  content.setPosition(message.gift ? size.width / 2 : padding, size.height - padding * 0.8);
  panel.addChild(content);
  const mark = message.isResponse ? undefined : new Sprite(chatFrame(chooseCheck(message)));
  mark?.setPosition(size.width - padding, padding * 0.9);
  const time = createLabel(formatTime(message.time), FONTS.CHAT_TIME_TEXT!, false);
  time.setAnchorPoint(1, 0.5);
  time.setPosition(size.width - padding - (mark ? bubble.check : 0), padding * 0.9);
  for (const part of [time, mark]) if (part) panel.addChild(part);
  const line = new Node();
  line.setContentSize(width, size.height);
  const left = message.isResponse ? chatStyle.sidePadding : width - chatStyle.sidePadding - size.width;
  panel.setPosition(left + size.width / 2, size.height / 2);
  line.addChild(panel);
  return line;
}

function chooseCheck({ type, isRead }: ChatMessage): string {
  if (type === 'temporary') return 'check_pending';
  return isRead ? 'check_read' : 'check_sent';
}

/** Writes text from outside as it is: message keys in it aren't looked up. */
function write(text: string, font: FontStyle, width: number): LabelTTF {
  const label = createLabel(text, font, false);
  label.setDimensions(width);
  return label;
}

function formatTime(time?: number): string {
  if (time === undefined) return '';
  // With `hour12: false`, English shows midnight as 24:00.
  const options = { hour: '2-digit', minute: '2-digit', hourCycle: 'h23' } as const;
  return new Date(time).toLocaleTimeString(quarvel.settings.language, options);
}

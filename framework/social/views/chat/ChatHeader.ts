import { Node } from '../../../../engine';
import { device } from '../../../core/platform/device';
import { FONTS } from '../../../core/styles/FONTS';
import { createScale9Sprite } from '../../../ui/sprites/createScale9Sprite';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import type { ServerChat } from '../../ServerChat';
import { chatFrame, chatStyle } from './chatStyle';
import { createChatButton } from './createChatButton';

/** Milliseconds until the scene closes. A phone's keyboard first has to disappear. */
const CLOSE_DELAY = 100;
const KEYBOARD_CLOSE_DELAY = 500;

/** The chat's title and back button. */
export class ChatHeader extends Node {
  private readonly panel = createScale9Sprite(chatFrame('header'));
  private readonly back = createChatButton({
    icon: 'back_icon',
    size: chatStyle.header.backSize,
    onClicked: () => this.close(),
  });
  private readonly title = generateOnlyText('messages:ChatTitle', FONTS.CHAT_TITLE_TEXT!);

  constructor(private readonly chat: ServerChat) {
    super();
    for (const part of [this.panel, this.back, this.title]) this.addChild(part);
  }

  resize(width: number): void {
    const { height, margin, backSize } = chatStyle.header;
    this.setContentSize(width, height);
    this.panel.setContentSize(width, height);
    this.panel.setPosition(width / 2, height / 2);
    this.back.setPosition(margin + backSize / 2, height / 2);
    this.title.fitTo(width - 2 * (backSize + 2 * margin), height);
    this.title.setPosition(width / 2, height / 2);
  }

  private close(): void {
    const { chat } = this;
    const wait = device.isMobile && chat.editingMode ? KEYBOARD_CLOSE_DELAY : CLOSE_DELAY;
    setTimeout(() => chat.leave(), wait);
  }
}

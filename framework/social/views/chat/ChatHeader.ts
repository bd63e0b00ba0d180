import { Node, Sprite } from '../../../../engine';
import { device } from '../../../core/platform/device';
import { FONTS } from '../../../core/styles/FONTS';
import { Button } from '../../../ui/buttons/Button';
import { createPlate } from '../../../ui/sprites/createPlate';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import type { ServerChat } from '../../ServerChat';
import { chatFrame, chatStyle } from './chatStyle';

/** Milliseconds until the scene closes. A phone's keyboard first has to disappear. */
const CLOSE_DELAY = 100;
const KEYBOARD_CLOSE_DELAY = 500;

/** The chat's title and back button. */
export class ChatHeader extends Node {
  constructor(private readonly chat: ServerChat) {
    super();
  }

  resize(width: number): void {
    const { height, margin, backSize } = chatStyle.header;
    this.removeAllChildren();
    this.setContentSize(width, height);
    const panel = createPlate(chatFrame('header'), { width, height });
    panel.setPosition(width / 2, height / 2);
    const back = new Button({
      noBg: true,
      width: backSize,
      height: backSize,
      content: new Sprite(chatFrame('back_icon')),
      contentPadding: 0,
      useInteractiveScale: true,
      onClicked: () => this.close(),
    });
    back.setPosition(margin + backSize / 2, height / 2);
    const title = generateOnlyText('messages:ChatTitle', FONTS.CHAT_TITLE_TEXT!);
    title.fitTo(width - 2 * (backSize + 2 * margin), height);
    title.setPosition(width / 2, height / 2);
    for (const part of [panel, back, title]) this.addChild(part);
  }

  private close(): void {
    const { chat } = this;
    const wait = device.isMobile && chat.editingMode ? KEYBOARD_CLOSE_DELAY : CLOSE_DELAY;
    setTimeout(() => chat.leave(), wait);
  }
}

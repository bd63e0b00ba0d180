import { EditBox, forMode, Node } from '../../../../engine';
import { Messages } from '../../../core/Messages';
import { FONTS } from '../../../core/styles/FONTS';
import { quarvel } from '../../../quarvel';
import { createScale9Sprite } from '../../../ui/sprites/createScale9Sprite';
import { createLabel } from '../../../ui/text/generateOnlyText';
import { cleanMessage } from '../../cleanMessage';
import type { ServerChat } from '../../ServerChat';
import { chatFrame, chatStyle } from './chatStyle';
import { createChatButton } from './createChatButton';

const MAX_LENGTH = 500;
/** Lengths from which the counter is shown, and shown in red. */
const COUNTER_LENGTH = 400;
const WARNING_LENGTH = 450;

/** The text field for the player's next message. */
export class ChatInput extends Node {
  private readonly panel = createScale9Sprite(chatFrame('input'));
  private readonly textBox = createScale9Sprite(chatFrame('text_box'));
  /** Never replaced: a new field wouldn't have the focus, and a phone's keyboard resizes the page when it opens. */
  private readonly field = new EditBox({
    maxLength: MAX_LENGTH,
    placeholder: Messages.get('messages:ChatInputHint'),
    font: 'Rubik',
    fontSize: chatStyle.input.fontSize,
    color: 0x4a3220,
  });
  private readonly sendButton = createChatButton({
    icon: 'send_on',
    iconOff: 'send_off',
    size: chatStyle.input.sendSize,
    onClicked: () => this.send(),
  });
  private readonly counter = createLabel('', FONTS.CHAT_COUNTER_TEXT!, false);

  constructor(private readonly chat: ServerChat) {
    super();
    for (const part of [this.panel, this.textBox, this.field, this.sendButton, this.counter]) this.addChild(part);
    this.field.onChanged = () => this.updateControls();
    this.field.onReturn = () => this.send();
    this.field.onBegan = () => {
      chat.editingMode = true;
    };
    this.field.onEnded = () => {
      chat.editingMode = false;
    };
    this.updateControls();
    chat.on('returnMessageBack', (text) => this.setText(text), this);
    this.scheduleUpdate();
  }

  resize(width: number): void {
    const { heights, sendSize, textMargin, sidePadding } = chatStyle.input;
    const height = forMode(heights);
    const textWidth = width - 3 * sidePadding - sendSize;
    const textHeight = height - textMargin;
    this.setContentSize(width, height);
    this.panel.setContentSize(width, height);
    this.panel.setPosition(width / 2, height / 2);
    this.textBox.setContentSize(textWidth, textHeight);
    this.textBox.setPosition(sidePadding + textWidth / 2, height / 2);
    this.field.setContentSize(textWidth - 60, textHeight - 12);
    this.field.setPosition(this.textBox.x, this.textBox.y);
    this.sendButton.setPosition(width - sidePadding - sendSize / 2, height / 2);
    this.counter.setPosition(this.sendButton.x, height / 2 - sendSize / 2 - 8);
  }

  /** Hides the field below windows: the browser draws it above the canvas. */
  override update(): void {
    this.field.visible = !quarvel.windows.currentWindow();
  }

  private setText(text: string): void {
    this.field.text = text;
    this.updateControls();
  }

  private send(): void {
    const text = cleanMessage(this.field.text);
    if (!text) return;
    this.setText('');
    this.chat.postMessage(text);
  }

  private updateControls(): void {
    const { text } = this.field;
    if (cleanMessage(text)) this.sendButton.enable();
    else this.sendButton.disable();
    const { length } = text;
    this.counter.visible = length >= COUNTER_LENGTH;
    this.counter.setFont(length >= WARNING_LENGTH ? FONTS.CHAT_COUNTER_FULL_TEXT! : FONTS.CHAT_COUNTER_TEXT!);
    this.counter.setString(`${length}/${MAX_LENGTH}`);
  }
}

import { EditBox, forMode, Node, Sprite } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { quarvel } from '../../../quarvel';
import { Button } from '../../../ui/buttons/Button';
import { createPlate } from '../../../ui/sprites/createPlate';
import { createLabel } from '../../../ui/text/generateOnlyText';
import type { LabelTTF } from '../../../ui/text/LabelTTF';
import { cleanMessage } from '../../cleanMessage';
import type { ServerChat } from '../../ServerChat';
import { chatFrame, chatStyle } from './chatStyle';

const MAX_LENGTH = 500;
/** Lengths from which the counter is shown, and shown in red. */
const COUNTER_LENGTH = 400;
const WARNING_LENGTH = 450;

/** The text field for the player's next message. */
export class ChatInput extends Node {
  private field?: EditBox;
  private sendButton!: Button;
  private counter!: LabelTTF;

  constructor(private readonly chat: ServerChat) {
    super();
    chat.on('returnMessageBack', (text) => this.setText(text), this);
    this.scheduleUpdate();
  }

  resize(width: number): void {
    const { heights, sendSize, textMargin, sidePadding, fontSize } = chatStyle.input;
    const height = forMode(heights);
    const textHeight = height - textMargin;
    const text = this.field?.text ?? '';
    this.removeAllChildren();
    this.setContentSize(width, height);
    const panel = createPlate(chatFrame('input'), { width, height });
    panel.setPosition(width / 2, height / 2);
    const textWidth = width - 3 * sidePadding - sendSize;
    const textBox = createPlate(chatFrame('text_box'), { width: textWidth, height: textHeight });
    textBox.setPosition(sidePadding + textWidth / 2, height / 2);
    this.field = new EditBox({
      width: textWidth - 40,
      height: textHeight - 12,
      maxLength: MAX_LENGTH,
      font: 'Rubik',
      fontSize,
      color: 0x4a3220,
    });
    this.field.setPosition(textWidth / 2, textHeight / 2);
    textBox.addChild(this.field);
    this.field.onChanged = () => this.updateControls();
    this.field.onReturn = () => this.send();
    this.field.onBegan = () => {
      this.chat.editingMode = true;
    };
    this.field.onEnded = () => {
      this.chat.editingMode = false;
    };
    this.sendButton = new Button({
      noBg: true,
      width: sendSize,
      height: sendSize,
      content: new Sprite(chatFrame('send_on')),
      contentOff: new Sprite(chatFrame('send_off')),
      contentPadding: 0,
      useInteractiveScale: true,
      onClicked: () => this.send(),
    });
    this.sendButton.setPosition(width - sidePadding - sendSize / 2, height / 2);
    this.counter = createLabel('', FONTS.CHAT_COUNTER_TEXT!, false);
    this.counter.setPosition(width - sidePadding - sendSize / 2, height / 2 - sendSize / 2 - 8);
    for (const part of [panel, textBox, this.sendButton, this.counter]) this.addChild(part);
    this.setText(text);
  }

  /** Hides the field below windows: the browser draws it above the canvas. */
  override update(): void {
    if (this.field) this.field.visible = !quarvel.windows.currentWindow();
  }

  private setText(text: string): void {
    this.field!.text = text;
    this.updateControls();
  }

  private send(): void {
    const text = cleanMessage(this.field!.text);
    if (!text) return;
    this.setText('');
    this.chat.postMessage(text);
  }

  private updateControls(): void {
    const { text } = this.field!;
    if (cleanMessage(text)) this.sendButton.enable();
    else this.sendButton.disable();
    const { length } = text;
    this.counter.visible = length >= COUNTER_LENGTH;
    this.counter.setFont(length >= WARNING_LENGTH ? FONTS.CHAT_COUNTER_FULL_TEXT! : FONTS.CHAT_COUNTER_TEXT!);
    this.counter.setString(`${length}/${MAX_LENGTH}`);
  }
}

import { forMode, Node, Sprite } from '../../../engine';
import { FONTS } from '../../core/styles/FONTS';
import { Button } from '../../ui/buttons/Button';
import { pulse } from '../../ui/effects/pulse';
import { createPlate } from '../../ui/sprites/createPlate';
import { generateOnlyText } from '../../ui/text/generateOnlyText';
import type { LabelTTF } from '../../ui/text/LabelTTF';
import type { Dialogue, Speaker } from './Dialogue';
import { DialoguePersonTitleView } from './DialoguePersonTitleView';
import { DialoguePersonView } from './DialoguePersonView';
import type { DialogueViewStyle, Person } from './dialogueStyle';

export interface DialogueButtonOptions {
  noButton?: boolean;
  /** Replaces "Next". */
  text?: string;
}

/** Beside the text, in the corner of the panel. */
const goOnPlace = { x: { align: 'right', dx: -24 }, y: { align: 'bottom', dy: 32 } } as const;

type Side = 'left' | 'right';
const sideOf = (position: Person['position']): Side => (position === 'right' ? 'right' : 'left');

/** The panel of a dialogue: text, persons, the speaker's name and a button. */
export class DialoguePanel extends Node {
  private readonly persons: Partial<Record<Side, DialoguePersonView>> = {};
  private readonly background: Node;
  private readonly arrow?: Sprite;
  /** Without a button, it shows that a tap continues. */
  private goOnMark?: Sprite;
  private text?: LabelTTF;
  private button?: Button;
  private plate?: DialoguePersonTitleView;
  private plateOwner = '';

  constructor(
    dialogue: Dialogue,
    private readonly styles: DialogueViewStyle,
    private readonly buttonOptions: DialogueButtonOptions,
    width: number,
  ) {
    super();
    this.setContentSize2(width, forMode(styles.height));
    this.setAnchorPoint2();
    this.background = createPlate('@dialogues#frame#bg_png', this);
    this.put(this.background);
    if (styles.text.arrow) {
      this.arrow = new Sprite(styles.text.arrow.img);
      this.addChild(this.arrow, styles.text.arrow.zOrder ?? 1);
    }
    this.listen(dialogue);
  }

  /** Shows the whole text at once. */
  finishTyping(): void {
    this.text?.byLetterAnimationFinish();
    for (const person of Object.values(this.persons)) person.finishSpeaking();
    if (!this.button && !this.goOnMark) this.showGoOnMark();
  }

  private listen(dialogue: Dialogue): void {
    const on: Dialogue['on'] = (name, callback) => dialogue.on(name, this.createListener(callback), this);
    on('showPerson', (person) => this.showPerson(person));
    on('hidePerson', (position) => this.hidePerson(sideOf(position)));
    on('updatePerson', (person) => this.persons[sideOf(person.position)]?.follow(this.withLook(person)));
    on('updatePersonTitle', (speaker) => this.updatePersonTitle(speaker));
    on('updateButton', (visible, isLast) => this.updateButton(visible, isLast, dialogue));
    on('changeText', (text, speaker, onTyped) => this.changeText(text, speaker !== undefined, onTyped));
    on('finishTyping', () => this.finishTyping());
  }

  // ——— Speakers ———

  private showPerson(person: Speaker): void {
    const known = this.withLook(person);
    const side = sideOf(known.position);
    this.hidePerson(side);
    const view = new DialoguePersonView(known, this);
    this.persons[side] = view;
    this.addChild(view);
    view.arrive();
  }

  private withLook(person: Speaker): Speaker {
    return person.styles ? person : { ...this.styles.persons.default, active: person.active };
  }

  private hidePerson(side: Side): void {
    this.persons[side]?.leave();
    delete this.persons[side];
  }

  private updatePersonTitle(speaker?: Speaker): void {
    const { default: nobody } = this.styles.persons;
    const { position, styles = nobody.styles } = speaker ?? {};
    const view = speaker && this.persons[sideOf(position)];
    const title = view && styles.title;
    const owner = title ? `${title} ${sideOf(position)}` : '';
    if (owner !== this.plateOwner) {
      this.plate?.leave();
      this.plate = title ? new DialoguePersonTitleView(title) : undefined;
      if (this.plate) this.addChild(this.plate, 2);
    }
    this.plateOwner = owner;
    if (view) this.plate?.placeOver(view.restX, this);
    this.pointAt(view);
  }

  private pointAt(person?: DialoguePersonView): void {
    const { arrow } = this.styles.text;
    if (!this.arrow || !arrow) return;
    // On a narrow panel, the speaker's name takes the arrow's place.
    this.arrow.visible = person !== undefined && this.width > 2 * person.width;
    if (!person) return;
    const { isRight, restX: x, width } = person;
    this.arrow.flippedX = isRight;
    const toMiddle = isRight ? -1 : 1;
    const place = arrow.offsetX === 'relative' ? x + (toMiddle * width) / 2 : toMiddle * arrow.offsetX;
    this.arrow.setPositionRound(place < 0 ? this.width + place : place, arrow.y);
  }

  // ——— What is said ———

  private showGoOnMark(): void {
    const mark = new Sprite('@dialogues#frame#go_on_png');
    mark.runAction(pulse(0.4, 1.2));
    this.goOnMark = mark;
    this.addChild(mark, 1);
    mark.setPositionRound(goOnPlace);
  }

  private changeText(text: string, hasSpeaker: boolean, onTyped: () => void): void {
    const { alignment, padding } = this.styles.text;
    this.goOnMark?.removeFromParent();
    this.goOnMark = undefined;
    this.text?.removeFromParent();
    const label = generateOnlyText(text, this.styles.font ?? FONTS.FORCE_MESSAGE_TEXT!);
    const left = hasSpeaker ? padding.fromWallX : padding.x;
    const right = this.width - (hasSpeaker ? padding.x : padding.fromWallX);
    const floor = padding.y + (this.button ? this.button.y + this.button.height / 2 : 0);
    const ceiling = this.height - padding.y;
    label.setHorizontalAlignment(alignment === 'left' && label.isRightToLeft ? 'right' : alignment);
    label.setDimensions(right - left);
    label.fitToHeight(ceiling - floor);
    label.setAnchorPoint(0.5, 1);
    label.setPosition((left + right) / 2, ceiling);
    this.text = label;
    this.addChild(label, 1);
    label.byLetterAnimation({ callback: onTyped });
  }

  private updateButton(isAllowed: boolean, isLast: boolean, dialogue: Dialogue): void {
    const { noButton, text = 'messages:Next' } = this.buttonOptions;
    this.button?.removeFromParent();
    this.button = undefined;
    if (noButton || !isAllowed) return;
    const { width, height, button_png, button_png_on: button_on_png, padding, offset } = this.styles.button;
    this.button = new Button({
      width,
      height,
      padding,
      button_png,
      button_on_png,
      text: isLast ? 'messages:OK' : text,
      font: FONTS.BUTTON_SMALL_TEXT,
      noThrottle: true,
      onClicked: () => dialogue.buttonClicked(),
    });
    this.button.setPosition(this.width + offset.x + width / 2, offset.y + height / 2);
    this.addChild(this.button, 1);
  }
}

import { forMode, Node } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { Button } from '../../../ui/buttons/Button';
import { createPlate } from '../../../ui/sprites/createPlate';
import { createParagraph } from '../../../ui/text/createParagraph';
import type { BattlePass } from '../../BattlePass';
import { battlePassWindowStyle as style } from './battlePassStyles';

interface DescriptionOptions {
  width: number;
  /** Opens the rules, in windows without a help button of their own. */
  onHelp?: () => void;
}

/** The panel below the track. It says what the player can still do. */
export class BattlePassDescription extends Node {
  private text?: Node;

  constructor(
    private readonly pass: BattlePass,
    { width, onHelp }: DescriptionOptions,
  ) {
    super();
    this.setContentSize(width, forMode(style.description.heights));
    this.setAnchorPoint2();
    this.put(createPlate('@battle_pass#frame#description_background', this));
    if (onHelp) this.addHelpButton(onHelp);
    this.refresh();
  }

  private addHelpButton(onClicked: () => void): void {
    const { guide: size } = style.description;
    const button = new Button({
      button_images: Button.Images.button_blue,
      width: size,
      height: size,
      text: '?',
      onClicked,
    });
    button.setPosition(this.width - size / 2, this.height / 2);
    this.addChild(button);
  }

  /** Call it when rewards were collected or the ticket was bought. */
  refresh(): void {
    const { padding, guide } = style.description;
    const box = { width: this.width - padding - 2 * guide, height: this.height };
    this.text?.removeFromParent();
    const key = `messages:BattlePassWindow.${this.chooseText()}`;
    this.text = createParagraph(key, FONTS.BATTLEPASS_DESCRIPTION_TEXT!, box);
    this.put(this.text);
  }

  private chooseText(): string {
    const { pass } = this;
    if (pass.mission.isRunning()) return 'description';
    if (pass.countAvailableRewards() > 0) return 'claim';
    return !pass.hasPremium() && pass.listTicketLevels().length > 0 ? 'ticketLeft' : 'finished';
  }
}

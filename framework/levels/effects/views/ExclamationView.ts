import { delay, fadeIn, fadeOut, moveBy, Node, removeSelf, scaleTo, sequence, spawn } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { quarvel } from '../../../quarvel';
import { generateTTFText } from '../../../ui/text/generateTTFText';
import type { ExclamationKind } from '../../Exclamation';

export const exclamationStyle = styleTable('Exclamation', { width: 600, height: 200, squash: 2 });

/** Shortest time between two messages. */
const INTERVAL_MS = 1000;

/** Shows the messages of `quarvel.exclamation` in the middle of the scene. */
export class ExclamationView extends Node {
  private shownAt = Number.NEGATIVE_INFINITY;

  constructor() {
    super();
    const { exclamation } = quarvel;
    this.setAnchorPoint(0.5, 0.5);
    this.setContentSize(exclamationStyle.width, exclamationStyle.height);
    exclamation.onShowListener = this.createListener((message, kind) => this.showMessage(message, kind));
    exclamation.onHideListener = this.createListener(() => {
      this.visible = false;
    });
  }

  private showMessage(message: string, kind: ExclamationKind | 'normal' = 'normal'): void {
    const now = performance.now();
    if (now - this.shownAt < INTERVAL_MS) return;
    this.shownAt = now;
    quarvel.audio.playSound(`@exclamations#url#${kind}_effect`);
    const text = generateTTFText(message, FONTS.BIG_BUTTON_TEXT!);
    text.fitTo(this.width, this.height);
    text.setAnchorPoint(0.5, 0.5);
    text.setPosition(this.width / 2, this.height / 2);
    text.opacity = 0;
    text.runAction(
      sequence(
        delay(0.2),
        fadeIn(0.2),
        spawn(moveBy(0.1, 0, -exclamationStyle.squash), scaleTo(0.1, 1, 0.9)),
        scaleTo(0.25, 1, 1),
        delay(0.3),
        fadeOut(0.2),
        removeSelf(),
      ),
    );
    this.addChild(text);
  }
}

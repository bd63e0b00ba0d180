import { delay, fadeIn, fadeOut, moveBy, Node, removeSelf, scaleTo, sequence, spawn } from '../../../../../engine';
import type { FontStyle } from '../../../../core/styles/FontStyle';
import { throttle } from '../../../../core/time/throttle';
import { quarvel } from '../../../../quarvel';
import { playSound } from '../../../../ui/effects/playSound';
import { Spine } from '../../../../ui/spine/Spine';
import { createParagraph } from '../../../../ui/text/createParagraph';
import type { ExclamationKind } from '../../../Exclamation';
import { exclamationFonts, exclamationStyle } from './exclamationStyle';

/** Shortest time between two messages. */
const INTERVAL_MS = 1000;

const looks: Record<ExclamationKind | 'normal', { animation: string; font: FontStyle }> = {
  normal: { animation: 'keep_going_letsgo', font: exclamationFonts.normal },
  warning: { animation: '5_moves_left', font: exclamationFonts.warning },
  congratulation: { animation: 'you_win', font: exclamationFonts.congratulation },
};

interface Effects {
  /** Animation of the file "animation" in the bundle "exclamations". */
  animation: string;
  /** Key of a sound in the same bundle. */
  sound?: string;
  /** Seconds before the sound. */
  soundDelay?: number;
}

/** Shows the messages of `quarvel.exclamation` in the middle of a level. Some games have a subclass of their own. */
export class ExclamationView extends Node {
  private animation?: Spine;

  /** @param bundle Has the animation. The island's bundle `game` has no sounds for it. */
  constructor(private readonly bundle: 'exclamations' | 'game' = 'exclamations') {
    super();
    const { exclamation } = quarvel;
    this.setContentSize(exclamationStyle.width, exclamationStyle.height);
    this.setAnchorPoint(0.5, 0.5);
    const show = throttle(INTERVAL_MS, (message: string, kind?: ExclamationKind) => this.showMessage(message, kind));
    exclamation.onShowListener = this.createListener(show);
    exclamation.onHideListener = this.createListener(() => {
      this.visible = false;
    });
  }

  /** @param message A text, or its key such as "messages:message.KeepGoing". */
  protected showMessage(message: string, kind: ExclamationKind | 'normal' = 'normal'): void {
    const { animation, font } = looks[kind];
    this.runEffects({ animation, sound: `${kind}_effect` });
    const text = this.createText(message, font);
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
  }

  /** Adds a text in the middle of the view. Several words may take two lines. */
  protected createText(message: string, font: FontStyle): Node {
    const text = createParagraph(message, font, this);
    this.addToMiddle(text);
    return text;
  }

  protected runEffects({ animation, sound, soundDelay = 0 }: Effects): void {
    if (!this.animation) {
      this.animation = new Spine(`@${this.bundle}#json#animation`);
      this.addToMiddle(this.animation);
    }
    this.animation.setAnimation(0, animation);
    if (sound && this.bundle === 'exclamations')
      this.runAction(sequence(delay(soundDelay), playSound(`@exclamations#url#${sound}`)));
  }

  protected addToMiddle(node: Node): void {
    node.setAnchorPoint(0.5, 0.5);
    this.put(node);
  }
}

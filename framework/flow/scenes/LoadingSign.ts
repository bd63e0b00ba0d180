import { type Action, call, delay, type Node, type Point, removeSelf, scaleTo, sequence } from '../../../engine';
import { addFonts } from '../../core/styles/addFonts';
import { COLORS } from '../../core/styles/COLORS';
import { DECORATORS } from '../../core/styles/DECORATORS';
import { FONTS } from '../../core/styles/FONTS';
import { isLinkLoaded } from '../../resources/virtualLinks';
import { createSpinner } from '../../ui/window/createSpinner';

addFonts({ TRANSITION_LOADING_TEXT: { size: 50, color: COLORS.WHITE, stroke: DECORATORS.IMAGE_FONT_STROKE } });

const GROW = 0.3;
/** Some games have an animation of their own for the curtain. */
const OWN_ANIMATION = '@main#json#wait_transition_json';

export interface LoadingSignStyle {
  /** Seconds until the sign appears. */
  delay: number;
  /** Distance from the middle of the curtain. */
  y: number;
  /** Place of the text in a game's own animation. */
  textPos: Point;
}

/** A spinner on the closed curtain. It appears when the new scene takes long, and stays for a minimum time. */
export class LoadingSign {
  private readonly spinner: Node;
  private readonly arrival: Action;

  constructor(
    private readonly curtain: Node,
    { delay: wait, y, textPos }: LoadingSignStyle,
  ) {
    const own = { json: OWN_ANIMATION, font: FONTS.TRANSITION_LOADING_TEXT!, text: textPos };
    this.spinner = createSpinner(isLinkLoaded(OWN_ANIMATION) ? own : {});
    this.spinner.setPosition(curtain.width / 2, curtain.height / 2 + y);
    this.spinner.setScale(0);
    const grow = call(() => {
      curtain.addChild(this.spinner);
      this.spinner.runAction(scaleTo(GROW, 1));
    });
    this.arrival = curtain.runAction(sequence(delay(wait), grow));
  }

  hide(): void {
    this.curtain.stopAction(this.arrival);
    if (!this.spinner.parent) return;
    const rest = GROW * (1 - this.spinner.scaleX);
    this.spinner.stopAllActions();
    this.spinner.runAction(
      sequence(scaleTo(rest, 1), delay(Math.max(0, GROW - rest)), scaleTo(GROW, 0.1), removeSelf()),
    );
  }
}

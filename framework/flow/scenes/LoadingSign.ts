import { type Action, call, delay, type Node, removeSelf, scaleTo, sequence } from '../../../engine';
import { createSpinner } from '../../ui/window/createSpinner';

const GROW = 0.3;

/** A spinner on the closed curtain. It appears when the new scene takes long, and stays for a minimum time. */
export class LoadingSign {
  private readonly spinner = createSpinner();
  private readonly arrival: Action;

  constructor(
    private readonly curtain: Node,
    { delay: wait, y }: { delay: number; y: number },
  ) {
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

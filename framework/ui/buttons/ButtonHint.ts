import { director } from '../../../engine';
import type { PointerTarget } from '../pointer/PointerTarget';
import { Tooltip } from '../tooltip/Tooltip';
import { tooltipStyle } from '../tooltip/tooltipStyle';
import type { Button } from './Button';
import { buttonStyle } from './buttonStyle';

/** A tooltip that appears when the mouse rests on a button. */
export class ButtonHint {
  private tooltip?: Tooltip;
  private timeout?: ReturnType<typeof setTimeout>;

  constructor(private readonly button: Button) {
    button.registerCleanupCallback(() => this.hide());
  }

  show(text: string): void {
    clearTimeout(this.timeout);
    this.timeout = setTimeout(() => this.open(text), 1000);
  }

  hide(): void {
    clearTimeout(this.timeout);
    this.tooltip?.removeFromParent();
    this.tooltip = undefined;
  }

  private open(text: string): void {
    const { button } = this;
    if (button.disabled || this.tooltip || !(button as PointerTarget).mouseOver || !button.isDisplayed()) return;
    const { hintPosition = tooltipStyle.LOCATION.above } = button.settings;
    this.tooltip = new Tooltip(button, { text, size: buttonStyle.tooltipSize });
    button.addChild(this.tooltip);
    this.tooltip.setPositionRound(hintPosition);
    this.tooltip.replaceParentSamePlace(director.scene!);
  }
}

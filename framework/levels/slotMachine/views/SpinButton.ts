import { quarvel } from '../../../quarvel';
import { applyHover } from '../../../ui/pointer/applyHover';
import { onClick } from '../../../ui/pointer/onClick';
import { Spine } from '../../../ui/spine/Spine';
import { tooltipStyle } from '../../../ui/tooltip/tooltipStyle';
import type { SlotMachine } from '../SlotMachine';
import { slotMachineStyle } from './slotMachineStyles';

/** The button that spins the reels. Without tickets it is grey, and a tap explains how to earn some. */
export class SpinButton extends Spine {
  private isOn: boolean;

  constructor(
    private readonly machine: SlotMachine,
    private readonly spin: () => void,
  ) {
    super('@slot_machine#json#button_json');
    this.isOn = machine.canSpin();
    this.setIdle(this.isOn ? 'idle' : 'disabled_idle');
    applyHover(this, { filter: () => this.isOn });
    onClick(this, () => this.press());
  }

  /** Turns grey only after the last spin. */
  refresh(): void {
    const isOn = this.machine.canSpin();
    if (isOn === this.isOn) return;
    this.isOn = isOn;
    if (isOn) this.setIdle('idle');
    else
      this.runAfter(slotMachineStyle.button.offDelay, () => {
        if (!this.isOn) this.setAnimationAndIdleAfter('disabled_transition', 'disabled_idle');
      });
  }

  private press(): void {
    quarvel.audio.playSound('@main#url#click_effect');
    if (this.machine.canSpin()) {
      this.setAnimationAndIdleAfter('press', 'idle');
      this.spin();
      return;
    }
    this.setAnimationAndIdleAfter('disabled_press', 'disabled_idle');
    quarvel.tooltipManager.onClick(this, {
      text: `messages:SlotMachine.${this.machine.isOpen() ? 'NoTickets' : 'Finished'}`,
      position: tooltipStyle.LOCATION.above,
    });
  }
}

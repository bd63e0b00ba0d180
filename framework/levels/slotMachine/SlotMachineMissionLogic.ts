import type { Reward } from '../../data/rewards/Reward';
import type { Mission } from '../../missions/Mission';
import type { MissionLogic } from '../../missions/MissionLogic';
import { SlotMachine } from './SlotMachine';

/** Connects a slot machine with its mission. */
export class SlotMachineMissionLogic implements MissionLogic {
  readonly slotMachine: SlotMachine;

  constructor(mission: Mission) {
    this.slotMachine = new SlotMachine(mission);
  }

  takeLevelReward(amount: number): void {
    this.slotMachine.earnTickets(amount);
  }

  needsAttention(): boolean {
    return this.slotMachine.canSpin();
  }

  stop(): void {
    this.slotMachine.onUpdateTickets();
  }

  /** Returns the unpaid prize of a spin that was running at the end of the event. */
  getPrize(): Reward | undefined {
    return this.slotMachine.getPrize();
  }

  onRewarded(): void {
    this.slotMachine.forgetPrize();
  }
}

import type { Reward } from '../../data/rewards/Reward';
import type { Mission } from '../../missions/Mission';
import type { MissionLogic } from '../../missions/MissionLogic';
import { SlotMachine } from './SlotMachine';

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

  getPrize(): Reward | undefined {
    return this.slotMachine.getRefund();
  }

  getPrizeText(): string | undefined {
    return this.slotMachine.canSpin() ? 'messages:SlotMachine.Refund' : undefined;
  }

  onRewarded(): void {
    this.slotMachine.close();
  }
}

import { quarvel } from '../../quarvel';
import { Lantern } from './Lantern';
import type { ProlongableGame } from './Prolongation';

type AlertType = 'BOOSTER' | 'LANTERN' | 'MISSION' | 'GOLD_COLLECTED' | 'NEARLY';

const NEARLY_DONE = 0.85;

/** Conditions of the warnings about a loss by giving up. The first one that applies is shown. */
const losses: Record<AlertType, (game: ProlongableGame) => boolean> = {
  BOOSTER: ({ collectedBoosterCell }) => collectedBoosterCell !== undefined,
  LANTERN: ({ level }) => Lantern.IsActive(level) && Lantern.Get()!.getCurrentStreak() > 0,
  MISSION: ({ gameMission, rewards }) => !!gameMission?.isRunning() && (rewards.clover ?? 0) > 0,
  GOLD_COLLECTED: ({ rewards, basicGoldReward = 0 }) => (rewards.gold ?? 0) > basicGoldReward,
  NEARLY: (game) => game.getCompletion() >= NEARLY_DONE,
};

const texts: Record<AlertType, string> = {
  BOOSTER: 'boosterGiveUp',
  LANTERN: 'lanternGiveUp',
  MISSION: 'missionGiveUp',
  GOLD_COLLECTED: 'goldCollectedGiveUp',
  NEARLY: 'nearlyDoneGiveUp',
};

/** Warning before the player gives up. Shown once per offer. */
export class GiveUpAlert {
  private isShown = false;
  private hasChangedMind = false;

  constructor(
    private readonly game: ProlongableGame,
    readonly type?: AlertType,
  ) {}

  static create(game: ProlongableGame): GiveUpAlert {
    const types = Object.keys(losses) as AlertType[];
    return new GiveUpAlert(
      game,
      types.find((type) => losses[type](game)),
    );
  }

  getMessage(): string {
    const { type, game } = this;
    if (!type) return '';
    const mission = type === 'MISSION' ? `.${game.gameMission!.entry.name}` : '';
    return `messages:AddMovesWindow.${texts[type]}${mission}`;
  }

  canShow(): boolean {
    return this.type !== undefined && !this.isShown && this.game.outcome === undefined;
  }

  onShow(): void {
    this.isShown = true;
    const events: Partial<Record<AlertType, string>> = { NEARLY: 'giveup_attention1', MISSION: 'giveup_mission' };
    quarvel.eventLogger.logEvent(events[this.type!] ?? 'giveup_attention');
  }

  /** Counts players who buy moves after the warning. */
  onTakeMoves(): void {
    if (!this.isShown || this.hasChangedMind) return;
    this.hasChangedMind = true;
    quarvel.eventLogger.logEvent(this.type === 'NEARLY' ? 'giveup_change1' : 'giveup_change');
  }
}

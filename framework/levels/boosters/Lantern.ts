import { missionEvents } from '../../data/missionEvents';
import { missionSemaphores } from '../../data/missionSemaphores';
import { levels } from '../../levelsNamespace';
import type { Mission } from '../../missions/Mission';
import type { MissionEventData, MissionLogic } from '../../missions/MissionLogic';
import { quarvel } from '../../quarvel';
import type { Level } from '../episodes/Level';
import { GameBase, type Outcome } from '../game/GameBase';
import { BONUS_MOVES_AMOUNT, COMBOS_AMOUNT, COMBOS_DELAYS_MS, type Match3Game } from './match3Boosters';

const MAX_STREAK = 3;

/**
 * The win streak on the player's current level, stored as the result of the lantern mission. `BoostersBefore` gives as
 * many boosters free as the streak has wins; in games without them, the lantern adds the same bonuses itself.
 */
export class Lantern implements MissionLogic {
  /** The streak at stake. It is 0 while a level is played, so that closing the game loses the streak. */
  streak: number;
  /** The streak before the running level. */
  savedStreak: number;
  /** The streak that the victory window showed last. */
  beforeShownProgress: number;

  constructor(private readonly mission: Mission) {
    const { result } = mission;
    this.streak = result;
    this.savedStreak = result;
    this.beforeShownProgress = result;
  }

  static Get(): Lantern | undefined {
    const mission = quarvel.missionManager.getRunningMission(missionSemaphores.SEMAPHORE_CUSTOM_LANTERN);
    return mission?.logic instanceof Lantern ? mission.logic : undefined;
  }

  static IsActive(level: Level): boolean {
    return Lantern.Get() !== undefined && level.isCurrentLevel();
  }

  /** Returns the streak that gives boosters for this level, or 0. */
  static GetStreak(level: Level): number {
    return Lantern.IsActive(level) ? Lantern.Get()!.streak : 0;
  }

  /** Returns the lantern that gives its bonuses at the start of a game. Boosters before the level include them. */
  static FindForStart(game: GameBase): Lantern | undefined {
    const isExtra = !game.options.boostersBefore && !game.levelWithTutorial?.() && Lantern.IsActive(game.level);
    const lantern = isExtra ? Lantern.Get() : undefined;
    return lantern?.savedStreak ? lantern : undefined;
  }

  getCurrentStreak(): number {
    return this.savedStreak;
  }

  /** Adds the bonuses of the streak to the running match-3 game. */
  giveBonus(): void {
    const { savedStreak: streak } = this;
    const game = levels.currentGame as Match3Game;
    const report = (kind: string, missing: number) => {
      if (missing > 0) quarvel.eventLogger.logEvent(`lantern_${kind}_no_place`, { amount: missing });
    };
    report('combo', COMBOS_AMOUNT - game.placeCombos(COMBOS_DELAYS_MS.slice(0, COMBOS_AMOUNT)));
    if (streak > 1) game.addStartMoves(BONUS_MOVES_AMOUNT);
    if (streak > 2) report('multicolor', 1 - game.placeMulticolors(1));
  }

  processEvent(event: number, { level }: MissionEventData): boolean {
    if (event !== missionEvents.EVENT_LEVEL_START || !level?.isCurrentLevel()) return false;
    this.savedStreak = this.streak;
    this.setStreak(0);
    return true;
  }

  onLevelOutcome(level: Level, outcome: Outcome): void {
    if (!level.isCurrentLevel()) return;
    if (outcome === GameBase.OUTCOME_VICTORY) this.savedStreak = Math.min(this.savedStreak + 1, MAX_STREAK);
    if (outcome === GameBase.OUTCOME_LOST) {
      this.savedStreak = 0;
      this.beforeShownProgress = 0;
    }
    this.setStreak(this.savedStreak);
  }

  private setStreak(streak: number): void {
    this.streak = streak;
    this.mission.result = 0;
    this.mission.update(streak);
  }
}

import { Availables } from '../../data/Availables';
import { type AvailabilityOptions, checkAvailable } from '../../data/checkAvailable';
import type { Step } from '../../flow/Metha';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import type { Level } from '../episodes/Level';
import { BaseBoosterBefore } from './BaseBoosterBefore';
import { Lantern } from './Lantern';
import { ComboBooster, MovesBooster, MultiColorBooster } from './match3Boosters';
import { DiceBooster, MagnetBooster, TwoJokersBooster } from './solitaireBoosters';
import { EyeBooster, HighlightBooster, MagnifierBooster } from './stacksBoosters';

type BoosterClass = new (id: number, level: Level) => BaseBoosterBefore;

const match3: Record<number, BoosterClass> = { 5: ComboBooster, 6: MovesBooster, 7: MultiColorBooster };
const stacks: Record<number, BoosterClass> = { 13: HighlightBooster, 14: EyeBooster, 15: MagnifierBooster };
const solitaire: Record<number, BoosterClass> = { 10: MagnetBooster, 11: DiceBooster, 12: TwoJokersBooster };

/**
 * The three boosters that the player can take into a level. `LevelStartWindow` creates them and passes them to the
 * game, which calls `giveBonus` when the level starts.
 */
export class BoostersBefore {
  /** The set that was created last, for the level that runs. */
  static instance?: BoostersBefore;

  /** In the order in which the player sees them. */
  readonly list: readonly BaseBoosterBefore[];
  /** The number of boosters that the lantern gives. */
  readonly streak: number;

  constructor({ level }: { level: Level }) {
    BoostersBefore.instance = this;
    const { UPCOMING_STATE, BONUS_LANTERN_STATE } = BaseBoosterBefore;
    this.list = Object.entries(getTypes()).map(([id, Booster]) => new Booster(Number(id), level));
    this.streak = Lantern.GetStreak(level);
    for (const booster of this.list.slice(0, this.streak)) booster.setBonusState(BONUS_LANTERN_STATE);
    this.list.find((booster) => !booster.isAvailable())?.setState(UPCOMING_STATE);
    quarvel.boostersCounter.onChangeListeners.BoostersBefore = () => {
      for (const booster of this.list) booster.trigger('update');
    };
  }

  static isAvailable(options?: AvailabilityOptions): boolean {
    return checkAvailable(Availables.BOOSTERS_BEFORE, options);
  }

  static GetAppropriateTypes(): number[] {
    return Object.keys(getTypes()).map(Number);
  }

  /** Lists the bundles that `BoostersBeforeComponent` needs. */
  listBundles(): string[] {
    return ['boosters_before', ...(this.streak ? ['lantern'] : [])];
  }

  getActivatedBooster(type: number): BaseBoosterBefore | undefined {
    return this.list.find((booster) => booster.id === type && booster.isActivated());
  }

  onGiveUp(): void {
    if (quarvel.lives) for (const booster of this.list) booster.onGiveUp();
  }

  /** Applies the chosen boosters one after another. */
  giveBonus(done: () => void): void {
    const active = this.list.filter((booster) => booster.getActivatedStates().length > 0);
    if (quarvel.config.type === 'match3') active.reverse();
    quarvel.metha.compound(done, active.map(createStep));
  }

  /** Explains the boosters that the player sees for the first time. */
  showTutorialStep(): void {
    const steps = this.list.map(
      (booster): Step =>
        (next) =>
          booster.showTutorialStep(next),
    );
    quarvel.metha.compound(() => {}, steps);
  }
}

function getTypes(): Record<number, BoosterClass> {
  const { type, subtype } = quarvel.config;
  if (type === 'solitaire') return solitaire;
  return subtype === 'stacks' ? stacks : match3;
}

function createStep(booster: BaseBoosterBefore): Step {
  for (const state of booster.getActivatedStates())
    quarvel.eventLogger.logEvent(`boosters_execute_${booster.id}_${state}`);
  return (next) => {
    // In one turn, and so in one save: a page that closes while the level loads costs no booster.
    booster.spend();
    booster.giveBonus();
    levels.currentGame!.counter.setTimeout(next, booster.getBonusDuration() * 1000);
  };
}

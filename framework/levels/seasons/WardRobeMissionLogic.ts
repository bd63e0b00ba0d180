import { read } from '../../core/read';
import { missionEvents } from '../../data/missionEvents';
import type { Reward } from '../../data/rewards/Reward';
import type { Mission } from '../../missions/Mission';
import type { MissionEventData, MissionLogic } from '../../missions/MissionLogic';
import { quarvel } from '../../quarvel';
import { bundles } from '../../resources/bundles';
import { spineFiles } from '../../ui/spine/spineFiles';
import { wardrobePrizes, wardrobeStages } from './wardrobeStages';

/** Bundles that can contain a hero for their season. */
const SEASONS = ['valentines', 'xmas', 'memorial'];

const readDetails = read.record({ stages: read.list(read.whole(1, wardrobeStages.length)) }, 'stages');

/**
 * The hero gets a new piece of clothing for a number of won levels. The mission's result counts the levels. Completed
 * stages are stored until they have been presented and their prizes paid.
 */
export class WardRobeMissionLogic implements MissionLogic {
  constructor(private readonly mission: Mission) {
    this.refreshSkin();
  }

  /** Completed stages that the player hasn't seen, by their numbers from 1. */
  get stagesToShow(): readonly number[] {
    return readDetails(this.mission.details)?.stages ?? [];
  }

  /** Returns the number of completed stages, and the won levels of the next one. */
  getCurrentStage(result = this.mission.result): { stage: number; progress: number } {
    let progress = result;
    const stage = wardrobeStages.findIndex(({ levels }) => {
      if (progress < levels) return true;
      progress -= levels;
      return false;
    });
    return stage < 0 ? { stage: wardrobeStages.length, progress: 0 } : { stage, progress };
  }

  /** Returns the result at which this number of stages is complete. */
  getProgressForStage(stage: number): number {
    return wardrobeStages.slice(0, stage).reduce((sum, { levels }) => sum + levels, 0);
  }

  /** Counts won or bought levels. When they complete several stages, only the last one is presented. */
  addLevels(amount: number): void {
    const { mission, stagesToShow } = this;
    const { stage } = this.getCurrentStage(mission.result + amount);
    const isNew = stage > this.getCurrentStage().stage;
    mission.update(amount, isNew ? { stages: [...stagesToShow, stage] } : undefined);
  }

  /** Completes all stages up to this one, as a reward. */
  reachStage(stage: number): void {
    const missing = this.getProgressForStage(stage) - this.mission.result;
    if (missing > 0) this.addLevels(missing);
  }

  processEvent(event: number, { level }: MissionEventData): boolean {
    if (event !== missionEvents.EVENT_LEVEL_FINISH || !level || !this.mission.isRunning()) return false;
    const counts = (level.isRegular() && level.isNew()) || level.episode.isDailyCup();
    if (counts) this.addLevels(1);
    return false;
  }

  /** True when the main scene must open before the next level, to present new clothes. */
  skipNext(): boolean {
    return this.mission.isRunning() && this.stagesToShow.length > 0;
  }

  // ——— Prizes ———

  /** Returns the gold of all stages that haven't been presented. */
  getPrize(): Reward | undefined {
    const gold = this.stagesToShow.reduce((sum, stage) => sum + (wardrobePrizes[stage]?.prize.gold ?? 0), 0);
    return gold > 0 ? { gold } : undefined;
  }

  onRewarded(): void {
    this.mission.details = {};
  }

  canRemoveSilently(): boolean {
    return !this.getPrize();
  }

  // ——— Clothes ———

  onUpdate(): void {
    this.refreshSkin();
  }

  /** Sets the skin of hero animations that are created from now on. */
  private refreshSkin(): void {
    const skin = `skin_${this.getCurrentStage().stage}`;
    for (const bundle of ['hero', ...SEASONS]) {
      const json = bundles[bundle]?.jsons.hero_json;
      if (json) spineFiles.updateSkin(`wardrobe_${bundle}`, json, skin);
    }
    quarvel.user.trigger('heroSkinUpdated', skin);
  }
}

import { Node, type PlayingSound } from '../../../engine';
import { styleTable } from '../../../framework/core/styles/styles';
import { parseInterval } from '../../../framework/core/time/parseInterval';
import { ActionPlayer } from '../../../framework/flow/ActionPlayer';
import { quarvel } from '../../../framework/quarvel';
import { Spine } from '../../../framework/ui/spine/Spine';
import type { Buildable } from '../../model/components/Buildable';
import type { Mineable } from '../../model/components/Mineable';
import { getGame } from '../../model/Game';
import type { Unit } from '../../model/Unit';
import type { Worker } from '../../progression/workers/Worker';
import { Workers } from '../../progression/workers/Workers';
import { WorkerComponentTimer } from '../components/WorkerComponentTimer';
import { InfoView } from '../units/InfoView';
import type { UnitView } from '../units/UnitView';
import { hopAway, hopIn } from './hop';

const center = (dx: number) => ({ align: 'center' as const, dx });
const bottom = { align: 'bottom' as const };

/** Positions on the unit that is worked on. */
export const workerViewStyle = styleTable('WorkerView', {
  timer: { x: center(10), y: { align: 'center' as const, dy: -29 } },
  building: { x: center(70), y: bottom },
  mining: { x: center(90), y: bottom },
  miningLeft: { x: center(-45), y: bottom },
});

interface WorkEffect {
  animation: string;
  sound: string;
}

interface WorkOptions {
  sound: string;
  place: typeof workerViewStyle.mining;
  isMirrored?: boolean;
  /** Delay in seconds until the worker appears. */
  wait?: number;
}

/** Animation and sound for each material. */
const mineEffects: Record<string, WorkEffect> = {
  default: { animation: 'chop', sound: '@mineable#url#mining_start_effect' },
  wood: { animation: 'chop', sound: '@mineable#url#mining_wood_start_effect' },
  stone: { animation: 'chop2', sound: '@mineable#url#mining_stone_start_effect' },
  wagon: { animation: 'chop2', sound: '@mineable#url#mining_wagon_start_effect' },
  bamboo: { animation: 'chop', sound: '@mineable#url#mining_wood_start_effect' },
};

const getEffect = (material = 'default'): WorkEffect => mineEffects[material] ?? mineEffects.default!;

const viewOf = (unit: Unit) => unit.onGetView() as UnitView | undefined;

/** Time to read the paid energy before the worker and the timer cover it, in seconds. */
const PRICE_TIME = 0.8;

/** Time for the camera to reach a worker whose job was shortened, in milliseconds. */
const BOOST_DELAY = 800;

/** Animates a worker: its tools move on the unit that it works on, above the timer of the job. */
export class WorkerView extends Node {
  private animation?: Spine;
  private sound?: PlayingSound;

  /**
   * These are no `createListener` callbacks: a job that ends while this view is being removed must still hide its
   * tools.
   */
  constructor(private readonly worker: Worker) {
    super();
    worker.onRemove = () => this.removeFromParent();
    worker.onStartBuilding = (building) => this.startBuilding(building);
    worker.onCompleteBuilding = (building) => this.complete(building.unit);
    worker.onStartMining = (mine) => this.startMining(mine);
    worker.onCompleteMining = (mine) => this.complete(mine.unit);
    worker.onShowSpeedUp = (unit, limit, finish) => this.showSpeedUp(unit, limit, finish);
  }

  private startBuilding(building: Buildable): void {
    const { unit } = building;
    InfoView.CloseInfo(() => {
      if (this.worker.unit !== unit) return;
      quarvel.audio.playSound('@buildable#url#build_start_effect');
      building.onHideDetails();
      this.addAnimation(unit, 'building', { sound: getEffect(unit.code).sound, place: workerViewStyle.building });
      this.showTimer(unit);
    });
  }

  private startMining(mine: Mineable): void {
    const { unit } = mine;
    InfoView.CloseInfo(() => {
      if (this.worker.unit !== unit) return;
      mine.onHideDetails();
      const { animation, sound } = getEffect(unit.getFamily().resource);
      const isHidden = !!getGame().map.getFog(unit.x, unit.y + 1);
      const { mining, miningLeft } = workerViewStyle;
      const place = isHidden ? miningLeft : mining;
      this.addAnimation(unit, animation, { sound, place, isMirrored: isHidden, wait: PRICE_TIME });
      if (parseInterval(mine.getTask().time) <= 0) return;
      viewOf(unit)?.runLater(PRICE_TIME, () => {
        if (this.worker.unit === unit) this.showTimer(unit);
      });
    });
  }

  private complete(unit: Unit): void {
    this.hideTimer(unit);
    if (this.animation) hopAway(this.animation);
    this.animation = undefined;
    if (this.sound?.playing) this.sound.stop();
    this.sound = undefined;
  }

  /**
   * Lets the job's timer quickly run down by the saved time. The camera moves there first, unless the focus is taken.
   */
  private showSpeedUp(unit: Unit, limit: number, finish: () => void): void {
    const boost = () => {
      const timer = viewOf(unit)?.getAdditionalView('timer')?.content;
      const duration = Workers.BOOST_ANIMATE_DURATION;
      if (timer instanceof WorkerComponentTimer) timer.showBoost({ limit, duration, callback: finish });
      else finish();
    };
    const { metha } = quarvel;
    if (metha.isFocused()) {
      boost();
      return;
    }
    setTimeout(boost, BOOST_DELAY);
    const { map } = getGame();
    const comeNear = (next: () => void) => {
      map.onZoomTo({ zoom: 1.3, direction: 'in', duration: 0.5 });
      map.onCenterTo(unit.x, unit.y, { duration: 1.5 });
      setTimeout(next, 600 + Workers.BOOST_ANIMATE_DURATION);
    };
    metha.display({ focus: 'AdsTimeSpeedUp', actions: [ActionPlayer.delay(200), comeNear] });
  }

  private addAnimation(unit: Unit, name: string, { sound, place, isMirrored = false, wait = 0 }: WorkOptions): void {
    const tools = new Spine('@mineable#json#mining_start_json');
    this.animation?.removeFromParent();
    this.animation = tools;
    if (isMirrored) tools.scaleX = -1;
    tools.setPositionRound(place);
    tools.setIdle(name);
    viewOf(unit)?.addChild(tools, 2);
    hopIn(tools, wait, () => {
      this.sound = quarvel.audio.playSound(sound);
    });
  }

  private showTimer(unit: Unit): void {
    this.hideTimer(unit);
    if (this.worker.getTimeLeft() <= 0) return;
    const timer = new WorkerComponentTimer(this.worker);
    timer.setPositionRound(workerViewStyle.timer);
    viewOf(unit)?.insertAdditionalView('timer', timer, this.worker.speedupInProgress);
  }

  private hideTimer(unit: Unit): void {
    viewOf(unit)?.removeAdditionalView('timer', undefined, this.worker.speedupInProgress);
  }
}

import { call, jumpTo, moveBy, Node, scaleTo, sequence, spawn } from '../../../engine';
import { quarvel } from '../../../framework/quarvel';
import { Spine } from '../../../framework/ui/spine/Spine';
import { ScaledProgressBar } from '../../../framework/ui/widgets/ScaledProgressBar';
import type { Buildable } from '../../model/components/Buildable';
import { InstantWorker } from '../../model/components/InstantWorker';
import { applyDefaultAnimation, getUnitImage } from '../units/getUnitImage';
import { getUnitStyles } from '../units/getUnitStyles';
import type { UnitView } from '../units/UnitView';
import { workerViewStyle } from '../workers/WorkerView';
import { instantWorkerStyle } from './componentStyles';
import { InstantComponentTimer } from './InstantComponentTimer';

const JUMP_TIME = 0.45;
/** Jump height as a fraction of its length. */
const JUMP_HEIGHT = 0.3;
const DROP = 15;

/**
 * Animates an instant worker, which finishes a building within seconds: it jumps onto the building, hammers, and jumps
 * back. A red bar over its head shows the working time it has left.
 */
export class InstantWorkerView extends Node {
  /** A second image that does the jumping, while the unit itself is hidden. */
  private jumper?: Node;
  private progress?: ScaledProgressBar;

  constructor(
    private readonly worker: InstantWorker,
    private readonly parentUnitView: UnitView,
  ) {
    super();
    const { unit } = parentUnitView;
    worker.onStartMagic = this.createListener((building) => this.startMagic(building));
    worker.onFinishMagic = this.createListener((building) => this.finishMagic(building));
    worker.onDragStart = this.createListener(() => this.handleDragStart());
    worker.onDragFinish = this.createListener(() => this.handleDragFinish());
    worker.onPercentageChanged = this.createListener(() => this.updateProgress());
    unit.onInfoOpened = this.createListener(() => this.hideProgress());
    unit.onInfoClosed = this.createListener(() => this.updateProgress());
    this.updateProgress();
  }

  // ——— Drag and drop ———

  private handleDragStart(): void {
    const figure = this.parentUnitView.getAnimation();
    figure?.setCompleteListener();
    figure?.setIdle('idle_up');
  }

  private handleDragFinish(): void {
    const figure = this.parentUnitView.getAnimation();
    figure?.setCompleteListener();
    if (figure) applyDefaultAnimation(figure, this.parentUnitView.unit);
  }

  // ——— At work ———

  private startMagic(building: Buildable): void {
    const site = building.unit.onGetView() as UnitView | undefined;
    if (!site) return;
    building.onHideDetails();
    this.showTimer(building, site);
    const jumper = this.jumper ?? this.createJumper();
    this.jumper = jumper;
    this.setShown(false);
    jump(jumper, { from: this.parentUnitView, to: site, animation: 'jump' }, () => {
      if (jumper instanceof Spine) jumper.setIdle('building');
      quarvel.audio.playSound('@merge#url#instantworker_build_effect');
    });
  }

  private finishMagic(building: Buildable): void {
    const site = building.unit.onGetView() as UnitView | undefined;
    const { jumper, parentUnitView: view } = this;
    site?.removeAdditionalView('timer');
    if (!jumper || !view.parent) return;
    jump(jumper, { from: site ?? view, to: view.parent, animation: 'jump_back' }, () => {
      building.onShowDetails();
      this.setShown(true);
      this.jumper = undefined;
      jumper.removeFromParent();
    });
  }

  /** Hides the sprite as well as the view: a unit pushed to another cell makes its view visible again. */
  private setShown(isShown: boolean): void {
    const { parentUnitView: view } = this;
    view.visible = isShown;
    view.sprite.visible = isShown;
  }

  private createJumper(): Node {
    const { unit } = this.parentUnitView;
    const { anchorX, anchorY } = getUnitStyles(unit);
    const jumper = getUnitImage(unit);
    jumper.setAnchorPoint(anchorX, anchorY);
    if (jumper instanceof Spine) jumper.setCompleteListener();
    return jumper;
  }

  private showTimer(building: Buildable, site: UnitView): void {
    const { worker } = this;
    const timer = new InstantComponentTimer(worker, {
      timeLeft: building.time,
      limit: Math.min(building.time, worker.limit),
      duration: InstantWorker.BUILDING_ANIMATION_TIME,
    });
    timer.setPositionRound(workerViewStyle.timer);
    site.insertAdditionalView('timer', timer);
  }

  // ——— Remaining working time ———

  private updateProgress(): void {
    if (!this.worker.isFresh()) this.showProgress();
  }

  private showProgress(): void {
    const { progress } = this;
    if (!progress) {
      this.progress = this.createBar();
      return;
    }
    progress.setPercentage(this.worker.getPercentage());
    if (progress.visible) return;
    const { x, y } = instantWorkerStyle.progress;
    progress.visible = true;
    progress.setPosition(x, y - DROP);
    progress.setScale(0.5);
    progress.runAction(spawn(moveBy(0.1, 0, DROP), scaleTo(0.1, 1)));
  }

  private hideProgress(): void {
    if (this.progress) this.progress.visible = false;
  }

  private createBar(): ScaledProgressBar {
    const { x, y, ...size } = instantWorkerStyle.progress;
    const bar = new ScaledProgressBar({
      progress: '@discreteprogress#frame#progress_bar_red',
      background: '@discreteprogress#frame#dp_background_small',
      foreground: '@discreteprogress#frame#progress_white_stroke',
    });
    bar.setDimension(size);
    bar.setAnchorPoint(0.5, 0.5);
    bar.setPosition(x, y);
    bar.setPercentage(this.worker.getPercentage());
    this.addChild(bar);
    return bar;
  }
}

/** Jumps from the anchor of one node to that of another and becomes its child. */
function jump(jumper: Node, { from, to, animation }: { from: Node; to: Node; animation: string }, done: () => void) {
  const footOf = (node: Node) => ({ x: node.width * node.anchorX, y: node.height * node.anchorY });
  const start = to.convertToNodeSpace(from.convertToWorldSpace(footOf(from)));
  const end = footOf(to);
  jumper.replaceParent(to);
  jumper.zOrder = 1;
  jumper.setPosition(start.x, start.y);
  if (jumper instanceof Spine) jumper.setIdle(animation);
  const height = JUMP_HEIGHT * Math.hypot(end.x - start.x, end.y - start.y);
  jumper.stopAllActions();
  jumper.runAction(sequence(jumpTo(JUMP_TIME, { ...end, height }), call(done)));
}

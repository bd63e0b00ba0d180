/*
 * Draws a bar with the share of a source that is still left. The bar is a child of the unit view,
 * while this node is made invisible and mainly holds the listeners. Mining steps move the bar and
 * reveal it; the model can also hide it and ask for it again, but it isn't revealed while nothing
 * has been mined.
 */
import { moveBy, Node, scaleTo, spawn } from '../../../engine';
import { hasPreviewSwitch } from '../../../framework/data/hasPreviewSwitch';
import { ScaledProgressBar } from '../../../framework/ui/widgets/ScaledProgressBar';
import type { Mineable } from '../../model/components/Mineable';
import type { UnitView } from '../units/UnitView';
import { mineableStyle } from './componentStyles';

/**
 * Distance in y that the bar travels while it appears.
 */
const DROP = 15;

/** Shows how much of a source is left, once mining has begun. */
export class MineableView extends Node {
  private readonly progress: ScaledProgressBar;

  constructor(
    private readonly mine: Mineable,
    private readonly parentUnitView: UnitView,
  ) {
    super();
    this.visible = false;
    this.progress = this.createBar();
    mine.onMoveNext = this.createListener(() => this.moveNext());
    mine.onHideDetails = this.createListener(() => this.hideProgress());
    mine.onShowDetails = this.createListener(() => this.showProgress());
  }

  private createBar(): ScaledProgressBar {
    const { width, height, y } = mineableStyle.progress;
    const view = this.parentUnitView;
    const bar = new ScaledProgressBar({
      progress: '@discreteprogress#frame#progress_bar_blue',
      background: '@discreteprogress#frame#dp_background_small',
      foreground: '@discreteprogress#frame#progress_white_stroke',
      progressFrames: true,
    });
    bar.setAnchorPoint(0.5, 0.5);
    bar.setPosition(view.width / 2, y + bar.height / 2);
    bar.setDimension({ width, height });
    bar.setPercentage(this.calcBarPercent());
    bar.visible = this.shouldDisplayProgress();
    view.addChild(bar);
    return bar;
  }

  private calcBarPercent(): number {
    const { mined, unit } = this.mine;
    // With 2 of 8 steps mined the bar stands at 100 * (1 - 2 / 8) = 75.
    return 100 * (1 - mined / unit.getData().mineable!.length);
  }

  private shouldDisplayProgress(): boolean {
    return this.mine.mined !== 0 && !hasPreviewSwitch('hideGuideAndProgress');
  }

  private moveNext(): void {
    // The change is passed as a difference, not as a target: from 75 down to 62.5 it is -12.5.
    this.progress.animatedChange(this.calcBarPercent() - this.progress.getPercentage());
    this.showProgress();
  }

  private showProgress(): void {
    const { progress } = this;
    // A bar that is already visible is left alone, so the entrance isn't replayed on each mining
    // step.
    if (progress.visible || !this.shouldDisplayProgress()) return;
    progress.visible = true;
    // Starts 15 off its place and at half size, then moves back by the same 15, so the entrance
    // leaves y unchanged.
    progress.setPosition(progress.x, progress.y + DROP);
    progress.setScale(0.5);
    progress.runAction(spawn(moveBy(0.1, 0, -DROP), scaleTo(0.1, 1)));
  }

  private hideProgress(): void {
    this.progress.visible = false;
  }
}

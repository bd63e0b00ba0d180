import { delay, forMode, moveBy, Node, repeatForever, rotateBy, Sprite, sequence } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { FingerView } from '../../../framework/flow/forces/FingerView';
import type { DailyTask } from '../../../framework/missions/DailyTask';
import { TaskProgressBar } from '../../../framework/missions/windows/dailyTasks/TaskProgressBar';
import { quarvel } from '../../../framework/quarvel';
import { fitToBox } from '../../../framework/ui/layout/fitToBox';
import { applyHover, onClick } from '../../../framework/ui/pointer';
import { Spine } from '../../../framework/ui/spine/Spine';
import { createPlate } from '../../../framework/ui/sprites/createPlate';
import { generateOnlyText } from '../../../framework/ui/text/generateOnlyText';
import { tooltipStyle } from '../../../framework/ui/tooltip/tooltipStyle';
import { getUnitImage } from '../units/getUnitImage';
import { completeAllStyle as style } from './dailyTaskStyles';

/** Progress towards completing all daily goals, and the chest for it. */
export class DailyTasksCompleteAllView extends Node {
  private readonly progress: TaskProgressBar;
  private prize?: Node;

  constructor(private readonly task: DailyTask) {
    super();
    this.setContentSize2(forMode(style.sizes));
    this.setAnchorPoint(0.5, 0.5);
    const background = createPlate('@mergeui#frame#details_background', this);
    background.setPosition(this.width / 2, this.height / 2);
    const width = this.width - style.prizeRoom;
    const text = generateOnlyText('messages:DailyTasksWindow.CTA', FONTS.DAILY_TASK_CTA!);
    text.setDimensions(width);
    text.fitTo(width, style.text.height);
    text.setAnchorPoint(0, 0.5);
    text.setPositionRound(style.text);
    const icon = new Sprite(task.getIcon());
    fitToBox(icon, style.icon);
    this.addChild(background);
    this.addChild(text);
    this.place(icon, style.icon);
    this.progress = new TaskProgressBar(task, { width, height: style.progress.height });
    this.place(this.progress, style.progress);
    task.onUpdateListener = this.createListener(() => this.refresh());
    this.refresh();
  }

  private refresh(): void {
    const { task } = this;
    this.progress.refresh();
    this.prize?.removeFromParent();
    this.prize = this.place(
      task.collected ? new Sprite('@dailytasks#frame#checkmark') : this.createPrize(),
      style.prize,
    );
  }

  private createPrize(): Node {
    const { size } = style.prize;
    const holder = new Node();
    holder.setContentSize(size, size);
    holder.setAnchorPoint(0.5, 0.5);
    const chest = getUnitImage({ code: 'dailytaskchest', stage: 0 });
    chest.setScale(size / Math.max(chest.width, chest.height));
    chest.setAnchorPoint(0.5, 0.5);
    chest.setPosition(size / 2, size / 2);
    holder.addChild(chest);
    if (this.task.isFinished()) this.invite(holder, chest);
    else
      quarvel.tooltipManager.create(holder, {
        text: 'messages:DailyTasksWindow.tooltip',
        position: tooltipStyle.LOCATION.below,
      });
    return holder;
  }

  /** Animates the claimable chest and points a hand at it. */
  private invite(holder: Node, chest: Node): void {
    const { size } = style.prize;
    const shine = new Spine('@merge#json#prize_shining_json');
    shine.setIdle('idle');
    shine.setScale(style.shine.scale);
    const finger = new FingerView(style.finger.scale);
    for (const node of [shine, finger]) node.setPosition(size / 2, size / 2);
    holder.addChild(shine, -1);
    holder.addChild(finger, 1);
    finger.standardLoop({ delay: style.finger.delay, delayOnBegin: true });
    const tilt = (angle: number) => rotateBy(0.25, angle);
    chest.runAction(
      repeatForever(
        sequence(moveBy(1.5, 0, 10), tilt(10), tilt(-10), tilt(-10), tilt(10), moveBy(1, 0, -10), delay(1.5)),
      ),
    );
    applyHover(holder);
    onClick(holder, () => quarvel.windows.open('DailyTaskRewardWindow', this.task));
  }

  private place(node: Node, place: Parameters<Node['setPositionRound']>[0]): Node {
    node.setPositionRound(place);
    this.addChild(node, 1);
    return node;
  }
}

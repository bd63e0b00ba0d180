import { forMode, Node, Sprite } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import type { DailyTask } from '../../../framework/missions/DailyTask';
import { quarvel } from '../../../framework/quarvel';
import { Button } from '../../../framework/ui/buttons/Button';
import { HORIZONTAL } from '../../../framework/ui/layout/arrangeWithMargins';
import { fitToBox } from '../../../framework/ui/layout/fitToBox';
import { createScale9Sprite } from '../../../framework/ui/sprites/createScale9Sprite';
import { generateOnlyText } from '../../../framework/ui/text/generateOnlyText';
import { windowSizes } from '../../../framework/ui/window/windowSizes';
import { RewardsListComponent } from '../../../framework/windows/RewardsListComponent';
import { Game } from '../../model/Game';
import { dailyTaskViewStyle as style } from './dailyTaskStyles';
import { TaskProgressBar } from './TaskProgressBar';

/** One daily goal with its reward, progress and claim button. */
export class DailyTaskView extends Node {
  private readonly row = forMode(style.rows);
  private readonly about = new Node();
  private readonly progress: TaskProgressBar;
  private readonly button: Button;
  private readonly check = new Sprite('@dailytasks#frame#checkmark');
  private readonly reward: RewardsListComponent;

  constructor(
    private readonly task: DailyTask,
    private readonly onClaimed: () => void,
  ) {
    super();
    const { row } = this;
    this.setContentSize2(row.size);
    this.setAnchorPoint(0.5, 0.5);
    this.about.setContentSize2(row.size);
    this.addChild(this.about);
    this.reward = this.createReward();
    this.addAbout();
    this.progress = new TaskProgressBar(task, row.progress);
    this.button = new Button({
      ...windowSizes.smallButton,
      button_images: Button.Images.button_green,
      text: 'messages:DailyTaskView.Get',
      onClicked: () => this.claim(),
    });
    for (const [node, place] of [
      [this.progress, row.progress],
      [this.button, row.button],
      [this.check, row.check],
    ] as const) {
      node.setPositionRound(place);
      this.addChild(node);
    }
    task.onUpdateListener = this.createListener(() => this.refresh());
    this.refresh();
  }

  private addAbout(): void {
    const { icon } = style;
    const { size, title, reward } = this.row;
    const background = createScale9Sprite('@dailytasks#frame#row_background');
    background.setContentSize2(size);
    background.setPosition(size.width / 2, size.height / 2);
    const iconBackground = new Sprite('@dailytasks#frame#icon_background');
    const picture = new Sprite(this.task.getIcon());
    const text = generateOnlyText(this.task.getTitle(), FONTS.DAILY_TASK_FONT!);
    text.setDimensions(title.width);
    text.fitTo(title.width, title.height);
    text.setAnchorPoint(0, 0.5);
    this.reward.setAnchorPoint(0, 0.5);
    for (const node of [iconBackground, picture]) {
      node.setScale(icon.size / Math.max(node.width, node.height));
      node.setPositionRound(icon);
    }
    picture.setScale(picture.scaleX * 0.8);
    text.setPositionRound(title);
    fitToBox(this.reward, { width: reward.width, height: this.reward.height });
    this.reward.setPositionRound(reward);
    for (const node of [background, iconBackground, picture, text, this.reward]) this.about.addChild(node);
  }

  private createReward(): RewardsListComponent {
    return new RewardsListComponent(this.task.getReward(), {
      font: FONTS.DAILY_TASK_REWARD_FONT,
      margin: style.rewardMargin,
      title: {
        text: 'messages:RewardsListComponent.rewardTitle',
        font: FONTS.DAILY_TASK_REWARD_FONT,
        direction: HORIZONTAL,
      },
      icons: {
        rubies: '@dailytasks#frame#daily_task_ruby',
        coins: '@dailytasks#frame#daily_task_coin',
        exp: '@dailytasks#frame#daily_task_exp',
      },
      reward: { direction: HORIZONTAL, amountPrefix: '' },
    });
  }

  private refresh(): void {
    const { task } = this;
    const isFinished = task.isFinished();
    this.button.visible = isFinished && !task.collected && !task.expired;
    this.check.visible = isFinished && !!task.collected;
    this.progress.visible = !isFinished;
    this.progress.refresh();
    this.about.opacity = task.collected || task.expired ? style.finishOpacity : 255;
  }

  /** Pays the reward and marks the goal as collected in the same step, so that a reload can't pay twice. */
  private claim(): void {
    const { task } = this;
    if (!task.isFinished() || task.collected) return;
    for (const entry of this.reward.list) Game.currentGame?.addReward(entry.key, entry.reward as number, entry);
    quarvel.dailyTasks.collect(task);
    this.onClaimed();
  }
}

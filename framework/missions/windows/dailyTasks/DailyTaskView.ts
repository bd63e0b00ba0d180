import { forMode, Node, Sprite } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { quarvel } from '../../../quarvel';
import { isLinkLoaded } from '../../../resources/virtualLinks';
import { Button } from '../../../ui/buttons/Button';
import { fitToBox } from '../../../ui/layout/fitToBox';
import { createPlate } from '../../../ui/sprites/createPlate';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import type { LabelTTF } from '../../../ui/text/LabelTTF';
import { windowSizes } from '../../../ui/window/windowSizes';
import type { DailyTask } from '../../DailyTask';
import { dailyTaskViewStyle as style } from './dailyTaskStyles';
import { TaskProgressBar } from './TaskProgressBar';

const checkMarks = ['@dailytasks#frame#checkmark', '@main#frame#goal_done_sign'];
const frames = { running: '@dailytasks#frame#icon_frame_white', done: '@dailytasks#frame#icon_frame_green' };

/** One daily goal with its progress and claim button. */
export class DailyTaskView extends Node {
  readonly title: LabelTTF;
  private readonly row = forMode(style.rows);
  private readonly about = new Node();
  private readonly progress: TaskProgressBar;
  private readonly button: Button;
  private readonly check = new Sprite(checkMarks.find(isLinkLoaded));
  /** Around the icon, if the game has the images. */
  private frame?: Sprite;

  constructor(protected readonly task: DailyTask) {
    super();
    const { row } = this;
    this.setContentSize2(row.size);
    this.setAnchorPoint(0.5, 0.5);
    this.about.setContentSize2(row.size);
    this.addChild(this.about);
    this.addPicture();
    this.title = this.addTitle();
    this.progress = new TaskProgressBar(task, row.progress);
    this.button = new Button({
      ...windowSizes.smallButton,
      width: row.button.width,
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

  /** Pays the reward. Many rewards are drawn only now, so a window shows them. */
  protected claim(): void {
    quarvel.windows.open('DailyTaskRewardWindow', this.task);
  }

  /** Adds a node below the title. */
  protected addDetails(details: Node): void {
    const { width, lift, ...place } = this.row.details;
    details.setAnchorPoint(0, 0.5);
    fitToBox(details, { width, height: details.height });
    details.setPositionRound(place);
    this.title.y += lift;
    this.about.addChild(details);
  }

  private addPicture(): void {
    const { icon } = style;
    const { size } = this.row;
    const background = createPlate('@dailytasks#frame#row_background', size);
    background.setPosition(size.width / 2, size.height / 2);
    const iconBackground = new Sprite('@dailytasks#frame#icon_background');
    const image = new Sprite(this.task.getIcon());
    if (isLinkLoaded(frames.running)) this.frame = new Sprite(frames.running);
    for (const node of [iconBackground, image, ...(this.frame ? [this.frame] : [])]) {
      node.setScale(icon.size / Math.max(node.width, node.height));
      node.setPositionRound(icon);
    }
    image.setScale(image.scaleX * 0.8);
    for (const node of [background, iconBackground, image]) this.about.addChild(node);
    if (this.frame) this.about.addChild(this.frame);
  }

  private addTitle(): LabelTTF {
    const { width, height, ...place } = this.row.title;
    const text = generateOnlyText(this.task.getTitle(), FONTS.DAILY_TASK_FONT!);
    text.setDimensions(width);
    text.fitTo(width, height);
    text.setAnchorPoint(0, 0.5);
    text.setPositionRound(place);
    this.about.addChild(text);
    return text;
  }

  private refresh(): void {
    const { task } = this;
    const isFinished = task.isFinished();
    this.button.visible = isFinished && !task.collected && !task.expired;
    this.check.visible = isFinished && !!task.collected;
    this.progress.visible = !isFinished;
    this.progress.refresh();
    this.frame?.setSpriteFrame(isFinished ? frames.done : frames.running);
    this.about.opacity = task.collected || task.expired ? style.finishOpacity : 255;
  }
}

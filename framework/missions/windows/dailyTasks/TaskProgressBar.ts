import type { Size } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import { ScaledProgressBar } from '../../../ui/widgets/ScaledProgressBar';
import type { DailyTask } from '../../DailyTask';

/** Progress bar of a daily goal with a caption such as 3/5. */
export class TaskProgressBar extends ScaledProgressBar {
  private readonly text = generateOnlyText('', FONTS.DAILY_TASK_PROGRESS_FONT!);

  constructor(
    private readonly task: DailyTask,
    { width, height }: Size,
  ) {
    super({ progress: '@dailytasks#frame#progress_bar', background: '@dailytasks#frame#progress_background' });
    this.setDimension({ width, height });
    this.setAnchorPoint(0.5, 0.5);
    this.put(this.text, {}, 1);
    this.refresh();
  }

  refresh(): void {
    const { progress, goal } = this.task;
    this.setPercentage((100 * progress) / goal);
    this.text.setText(`${progress}/${goal}`);
    this.text.fitTo(this.width * 0.9, this.height);
  }
}

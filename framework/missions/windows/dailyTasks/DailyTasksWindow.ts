import { backInOut, call, delay, forMode, type Node, Sprite, sequence } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { CountDown } from '../../../core/time/CountDown';
import { quarvel } from '../../../quarvel';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { Layout } from '../../../ui/layout/Layout';
import { ScrollView } from '../../../ui/scroll/ScrollView';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import { matchFontSizes } from '../../../ui/text/matchFontSizes';
import { createClock } from '../../../ui/widgets/createClock';
import { Window } from '../../../ui/window/Window';
import { getFrameHeight } from '../../../ui/window/windowSizes';
import { windowStyle } from '../../../ui/window/windowStyle';
import type { DailyTask } from '../../DailyTask';
import { DailyTaskView } from './DailyTaskView';
import { dailyTasksWindowStyle as style } from './dailyTaskStyles';

/** The daily goals. After their day the window shows a new set, as soon as all rewards of the old one are taken. */
export class DailyTasksWindow extends Window {
  protected override listBundles(): string[] {
    return ['dailytasks'];
  }

  protected override onWindowLoaded(): void {
    const { dailyTasks, eventLogger, playSession } = quarvel;
    dailyTasks.processResults();
    super.onWindowLoaded({
      name: 'dailytaskswindow',
      title: 'messages:DailyTasksWindow.title',
      content: () => this.createContent(),
      extraHeight: style.extraHeight,
    });
    eventLogger.logEvent('daily_tasks_open_window');
    playSession.set('session_daily_task_open_window', true);
  }

  protected override onShow(): void {
    this.showNewSet();
  }

  // For subclasses

  /** Creates the row of a goal. It calls `onClaimed` if it pays the reward without a further window. */
  protected createRow(task: DailyTask, _onClaimed: () => void): DailyTaskView {
    return new DailyTaskView(task);
  }

  /** Creates a panel between the clock and the goals. */
  protected createSummary(): Node | undefined {
    return undefined;
  }

  /** Replaces an ended set whose last reward has just been taken. Returns false while another reward waits. */
  private showNewSet(): boolean {
    const { dailyTasks } = quarvel;
    if (dailyTasks.isRunning()) return true;
    dailyTasks.processResults();
    if (!dailyTasks.isRunning()) return false;
    this.rebuild();
    return true;
  }

  private createContent(): Node {
    const { margin, extraHeight, topTimer } = style;
    const upper = [this.createTimer(), this.createSummary()];
    const upperHeight = upper.reduce((sum, node) => sum + (node ? node.height + margin : 0), 0);
    const height = getFrameHeight({ belowClocks: true });
    const list = this.createList(height - 2 * windowStyle.Border.y - extraHeight - upperHeight);
    const parts = [...upper, list];
    return new Layout(topTimer ? parts : parts.reverse(), { direction: TOP_TO_BOTTOM, margin });
  }

  private createTimer(): Node {
    if (!quarvel.dailyTasks.isRunning()) return generateOnlyText('messages:Finished', FONTS.DAILY_TASK_CTA!);
    const { width, margin } = style.timerText;
    const countDown = new CountDown(quarvel.dailyTasks.getTimeLeft(), { onFinish: () => this.closeIfOpen() });
    const clock = createClock(countDown, {
      ...style.timer,
      font: FONTS.DAILY_TASK_TIMER_FONT!,
      plate: '@dailytasks#frame#timer_background',
      image: '@dailytasks#frame#timer_icon',
    });
    const text = generateOnlyText('messages:DailyTasksWindow.TimeToRefresh', FONTS.DAILY_TASK_CTA!);
    text.fitTo(width);
    return new Layout([text, clock], { margin: forMode(margin) });
  }

  /**
   * Creates the list, which scrolls from its lower end to the first goal with an unclaimed reward. A shade on its upper
   * edge shows that there are goals above.
   */
  private createList(height: number): Node {
    const { rowMargin, scrollTime } = style;
    const { dailyTasks } = quarvel;
    const whole = dailyTasks.getCompleteAllTask();
    const tasks = dailyTasks.getTasks().filter((task) => task !== whole);
    const rows = tasks.map((task) => this.createRow(task, () => afterClaim()));
    matchFontSizes(rows.map(({ title }) => title));
    const list = new Layout(rows, { direction: TOP_TO_BOTTOM, margin: rowMargin });
    const shade = new Sprite('@dailytasks#frame#list_shade');
    const darkenEdge = () => {
      const hidden = view.max.y - view.getContainerPosition().y;
      shade.opacity = 255 * Math.min(1, Math.max(0, hidden / shade.height));
    };
    const view = new ScrollView(list, { containerMovedListener: darkenEdge });
    view.setContentSize(list.width, Math.min(list.height, height));
    shade.setScale(view.width / shade.width, 1);
    view.put(shade, { y: (view.height - shade.height) / 2 }, 1);
    view.scrollTo(ScrollView.SCROLLS.LOWER_RIGHT);
    const rest = () => {
      const index = tasks.findLastIndex((task) => task.isFinished() && !task.collected);
      const options = { easing: backInOut };
      if (index < 0) view.scrollTo(ScrollView.SCROLLS.UPPER_LEFT, scrollTime.time, options);
      else {
        const fraction = index === 0 || index === rows.length - 1 ? 0.95 : 0.6;
        const visibleBox = { top: fraction, bottom: fraction };
        view.scrollToMakeNodeVisible(rows[index]!, scrollTime.time, { ...options, visibleBox });
      }
    };
    const afterClaim = () => {
      const goOn = call(() => this.showNewSet() || rest());
      view.runAction(sequence(delay(style.newSetDelay), goOn));
    };
    view.runAfter(scrollTime.wait, rest);
    return view;
  }
}

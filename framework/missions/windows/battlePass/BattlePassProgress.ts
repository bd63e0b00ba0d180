import { backInOut, call, delay, Node, Sprite, scaleTo, sequence } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { FingerView } from '../../../flow/forces/FingerView';
import { quarvel } from '../../../quarvel';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { Layout } from '../../../ui/layout/Layout';
import { onClick } from '../../../ui/pointer/onClick';
import { ScrollView } from '../../../ui/scroll/ScrollView';
import { createPlate } from '../../../ui/sprites/createPlate';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import { ScaledProgressBar } from '../../../ui/widgets/ScaledProgressBar';
import { rewardsInGame } from '../../../windows/reward/rewardsInGame';
import type { BattlePass, BattlePassLevel, PassPosition } from '../../BattlePass';
import { BattlePassRewardIcon, type PassReward } from './BattlePassRewardIcon';
import { battlePassWindowStyle, battlePassTrackStyle as style } from './battlePassStyles';
import { calcProgressPercentage } from './calcProgressPercentage';

/** The scrolling track of the pass: golden ticket rewards above the progress bar, free rewards below it. */
export class BattlePassProgress extends Node {
  private readonly strip = new Node();
  private readonly scroll: ScrollView;
  private readonly bar = new ScaledProgressBar({
    progress: '@battle_pass#frame#progress_bar',
    background: '@battle_pass#frame#progress_background',
  });
  private readonly points: Node[];
  private readonly icons: BattlePassRewardIcon[] = [];
  private finger?: FingerView;

  constructor(
    private readonly pass: BattlePass,
    width: number,
  ) {
    super();
    const { height, levelWidth, bar } = style;
    const { levels } = pass;
    this.setContentSize(width, height);
    this.setAnchorPoint(0.5, 0.5);
    this.strip.setContentSize(levelWidth * levels.length, height);
    this.strip.setAnchorPoint(0.5, 0.5);
    this.addRows();
    this.bar.setDimension({ width: levelWidth * (levels.length - 0.5), height: bar });
    this.bar.setAnchorPoint(0, 0.5);
    this.bar.setPosition(0, height / 2);
    this.bar.setPercentage(calcProgressPercentage(levels, pass.shownProgress));
    this.strip.addChild(this.bar, 1);
    if (quarvel.config.debugMode) onClick(this.bar, () => this.completeLevel());
    this.points = levels.map((level, index) => this.addLevel(level, index));
    this.scroll = new ScrollView(this.strip, { scrollBarEnabled: false, direction: ScrollView.DIR_HORIZONTAL });
    this.scroll.setContentSize(width, height);
    this.scroll.setPosition(width / 2, height / 2);
    this.scroll.scrollTo(ScrollView.SCROLLS.LOWER_RIGHT);
    this.addChild(this.scroll);
  }

  /** Lets developers fill the current level with a tap on the bar. */
  private completeLevel(): void {
    this.pass.completeCurrentTask();
    this.pass.showProgress();
  }

  updateIcons(): void {
    for (const icon of this.icons) icon.updateState(this.pass, this.pass.shownProgress.level);
  }

  /** Scrolls to a level and calls `done`. After the last level it does nothing. */
  scrollToLevel(level: number, done: () => void): void {
    const { wait, time } = battlePassWindowStyle.scrollTime;
    if (!this.points[level]) return;
    this.stopAllActions();
    const scroll = call(() => this.center(level));
    this.runAction(sequence(delay(wait), scroll, delay(time), call(done)));
  }

  /** Scrolls a level to about the middle, so that a whole column stands at the track's left end. */
  private center(level: number): void {
    const { levelWidth } = style;
    const half = this.width / 2;
    const columns = Math.round((this.points[level]!.x - half) / levelWidth);
    const start = Math.max(0, columns * levelWidth);
    const place = { x: Math.min(this.strip.width - half, start + half), y: this.height / 2 };
    this.scroll.scrollTo(place, battlePassWindowStyle.scrollTime.time, { easing: backInOut });
  }

  // ——— Animations for new stars ———

  animateProgressChange(to: PassPosition, done: () => void): void {
    this.center(to.level);
    this.bar.animatedChange(calcProgressPercentage(this.pass.levels, to) - this.bar.getPercentage());
    this.runAfter(battlePassWindowStyle.stepTime, done);
  }

  /** Pays the level's energy. The pass has already stored the level as shown, so a reload can't pay twice. */
  animateProgressStep({ energy }: BattlePassLevel, index: number, done: () => void): void {
    const point = this.points[index]!;
    if (energy) rewardsInGame.payEnergy(energy, point);
    fillPoint(point, index, true);
    const open = call(() => {
      for (const icon of this.icons) {
        if (icon.place.level !== index) continue;
        icon.updateState(this.pass, index + 1);
        icon.openAnimation();
      }
    });
    const { scale, poppedScale } = style.point;
    point.runAction(sequence(scaleTo(0.2, poppedScale), open, scaleTo(0.15, scale), call(done)));
  }

  /** Points a hand at the first claimable reward and scrolls to it. New stars may have moved the track past it. */
  showFinger(): void {
    this.hideFinger();
    const first = this.pass.getFirstShownReward();
    const isFirst = ({ place }: { place: PassReward }) =>
      place.level === first?.level && place.premium === first.premium;
    const icon = this.icons.find(isFirst);
    if (!icon) return;
    this.center(icon.place.level);
    const target = icon.button ?? icon;
    this.finger = new FingerView();
    target.put(this.finger);
    this.finger.standardLoop({ delay: 2.5, delayOnBegin: true });
  }

  hideFinger(): void {
    this.finger?.removeFromParent();
    this.finger = undefined;
  }

  // ——— Building the track ———

  private addRows(): void {
    const { levelWidth, row, height } = style;
    const levels = this.pass.levels.length;
    for (const [kind, y] of [
      ['golden', height - row / 2],
      ['free', row / 2],
    ] as const) {
      const add = (image: string, x: number, width: number) => {
        const band = createPlate(`@battle_pass#frame#${image}_${kind}`, { width, height: row });
        band.setPosition(x, y);
        this.strip.addChild(band);
      };
      add('row', this.strip.width / 2, this.strip.width);
      for (let level = 1; level < levels; level += 2) add('level', levelWidth * (level + 0.5), levelWidth);
    }
  }

  private addLevel({ reward, premiumReward }: BattlePassLevel, level: number): Node {
    const { levelWidth, row, height, point: pointStyle } = style;
    const x = levelWidth * (level + 0.5);
    for (const [premium, rewards, y] of [
      [true, premiumReward, height - row / 2],
      [false, reward, row / 2],
    ] as const) {
      const icons = BattlePassRewardIcon.createIconsFromRewardsList(rewards, { level, premium });
      const column = new Layout(icons, { direction: TOP_TO_BOTTOM });
      column.setScale(Math.min(1, row / column.height));
      column.setPosition(x, y);
      this.strip.addChild(column, 2);
      this.icons.push(...icons);
    }
    const point = new Node();
    point.setScale(pointStyle.scale);
    point.setPosition(x, height / 2);
    fillPoint(point, level, level < this.pass.shownProgress.level);
    this.strip.addChild(point, 3);
    return point;
  }
}

/** Draws the level's marker on the progress bar. */
function fillPoint(point: Node, level: number, isCompleted: boolean): void {
  point.removeAllChildren();
  point.addChild(new Sprite(`@battle_pass#frame#task_point${isCompleted ? '_completed' : ''}`));
  const font = (isCompleted && FONTS.BATTLEPASS_COMPLETED_POINT) || FONTS.BATTLEPASS_PROGRESS_POINT!;
  point.addChild(generateOnlyText(`${level + 1}`, font));
}

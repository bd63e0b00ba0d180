import { delay, ease, easeIn, easeOut, Node, removeSelf, scaleTo, sequence } from '../../../../engine';
import { dailyCupRowStyle } from '../../../windows/table/rowStyle';
import { TableView } from '../../../windows/table/TableView';
import type { DailyCup } from '../DailyCup';
import { cupPrizes, dailyCupSceneStyle } from './cupStyles';

/** The participants of a cup on a panel. Follows the cup until it ends. */
export class DailyCupTable extends Node {
  private rows!: TableView;
  private readonly cupId: number;

  constructor(private readonly cup: DailyCup) {
    super();
    this.cupId = cup.id;
    this.setAnchorPoint(0.5, 0.5);
    this.build();
    cup.updateListeners.scoreboard = this.createListener(() => this.updateResults());
    cup.onPlayerInfoChanged = this.createListener(() => this.rebuild());
  }

  /** Scales the table to this width, if it is wider. */
  adjustSize(width: number): void {
    this.baseScale = Math.min(1, width / this.width);
    this.setScale(this.baseScale);
  }

  runStartAnimation(wait: number): void {
    const { baseScale = 1 } = this;
    this.setScale(0);
    const grow = ease(scaleTo(0.3, 1.1 * baseScale), easeOut(2));
    this.runAction(sequence(delay(wait), grow, scaleTo(0.2, baseScale)));
  }

  /** Removes the table from the scene. */
  runFinishAnimation(): void {
    const { baseScale = 1 } = this;
    this.stopAllActions();
    this.runAction(sequence(ease(scaleTo(0.2, 1.1 * baseScale), easeIn(2)), scaleTo(0.3, 0), removeSelf()));
  }

  private updateResults(): void {
    const { cup, cupId } = this;
    if (cup.id !== cupId) return;
    if (this.rows.updateResults(cup.players)) cup.table.updateResults(cup.type, cup.players);
    else this.rebuild();
  }

  private rebuild(): void {
    this.cup.table.resetResults(this.cup.type);
    this.rows.removeFromParent();
    this.build();
  }

  private build(): void {
    const { cup } = this;
    const { padding, background: bg } = dailyCupSceneStyle.table;
    const kind = {
      style: dailyCupRowStyle,
      amountIcon: '@daily_cup#frame#star',
      amountTooltip: 'messages:ResultTooltip',
      prizes: cupPrizes,
      getRewards: (place: number) => cup.getReward(place - 1),
    };
    const previous = cup.table.getResults(cup.type);
    this.rows = new TableView(cup.players, { kind, previous, styles: { padding, bg } });
    cup.table.updateResults(cup.type, cup.players);
    this.setContentSize2(this.rows);
    this.put(this.rows);
  }
}

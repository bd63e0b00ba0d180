import { moveTo, Node } from '../../../engine';
import { overrideStyles } from '../../core/styles/overrideStyles';
import { type StylePatch, styleTable } from '../../core/styles/styles';
import type { RowRecord } from '../../missions/competition/Table';
import { ScrollView } from '../../ui/scroll/ScrollView';
import { createPlate } from '../../ui/sprites/createPlate';
import { Row, type RowKind } from './Row';
import { rowStyle } from './rowStyle';

export const tableViewStyle = styleTable('TableView', {
  height: 732,
  margin: 4,
  padding: 6,
  /** Image behind the whole table. Tables on a board of their own have none. */
  bg: '@main#frame#light_bg_png' as string | undefined,
  barPadding: { cornerPadding: 20, sidePadding: 5 },
  /** Seconds before the first rows are swapped, and for each swap. */
  waitTime: 0.7,
  swapTime: 0.2,
  /** Fraction of the view's height in which the player's own row is kept. */
  middleFraction: 0.8,
});

interface Entry {
  row: Row;
  /** The target place; `row.currentPlace` is the visible one. */
  record: RowRecord;
}

export interface TableOptions {
  kind: RowKind;
  /** The records that the player has seen last. */
  previous?: readonly RowRecord[];
  /** Changes of the style for this table. */
  styles?: StylePatch<typeof tableViewStyle>;
}

/**
 * The players of a competition, the best at the top. When the results change, rows are swapped pair by pair, so that
 * every overtaking is visible.
 */
export class TableView extends Node {
  private readonly entries = new Map<RowRecord['id'], Entry>();
  private readonly content = new Node();
  private readonly scroll: ScrollView;
  private readonly amount: number;
  private readonly style: typeof tableViewStyle;
  private isMoving = true;

  constructor(
    records: readonly RowRecord[],
    private readonly options: TableOptions,
  ) {
    super();
    this.style = overrideStyles(tableViewStyle, options.styles ?? {}, { copy: true });
    const { height, padding, waitTime, bg, barPadding } = this.style;
    const { previous } = options;
    this.amount = records.length;
    const shown = previous?.length === records.length ? previous : records;
    // The language may have changed since, and with it the player's own name, "You".
    const names = new Map(records.map(({ id, name }) => [id, name]));
    for (const record of shown) this.addRow({ ...record, name: names.get(record.id) ?? record.name }, record.place);
    const { width: rowWidth } = options.kind.style ?? rowStyle;
    this.content.setContentSize(rowWidth, this.getHeight());
    for (const { row } of this.entries.values()) this.place(row);
    this.setContentSize(rowWidth + 2 * padding, height + 2 * padding);
    this.setAnchorPoint(0.5, 0.5);
    this.scroll = new ScrollView(this.content);
    // A short table is aligned to the top.
    this.scroll.setContentSize(rowWidth, Math.min(height, this.getHeight()));
    this.scroll.setPosition(this.width / 2, this.height - padding - this.scroll.height / 2);
    this.scroll.setBarPadding(barPadding);
    if (bg) this.addBackground(bg);
    this.addChild(this.scroll);
    this.scroll.scrollTo(this.findPlayer()?.row);
    this.runAfter(waitTime, () => this.finishMove());
    this.updateResults(records);
  }

  /** Moves the rows to their new places. Returns false when the number of players has changed. */
  updateResults(records: readonly RowRecord[]): boolean {
    if (records.length !== this.amount) return false;
    const places = new Map(records.map((record) => [record.id, record]));
    for (const { record } of this.entries.values()) record.place = this.amount + 1;
    for (const [id, record] of places) {
      // New players start below the last row.
      const entry = this.entries.get(id) ?? this.addRow(record, this.amount + 1);
      entry.record = { ...record };
      entry.row.record.notInTop = record.notInTop;
    }
    this.moveOn();
    return true;
  }

  private addBackground(image: string): void {
    this.put(createPlate(image, this), {}, -1);
  }

  private findPlayer(): Entry | undefined {
    return [...this.entries.values()].find(({ record }) => record.player);
  }

  private addRow(record: RowRecord, place: number): Entry {
    const row = new Row({ ...record, place }, this.options.kind, this);
    const entry = { row, record: { ...record } };
    this.entries.set(record.id, entry);
    this.content.addChild(row);
    this.place(row);
    return entry;
  }

  // ——— Changing places ———

  /** Swaps the row with the longest way up with the one above it. */
  private moveOn(): void {
    if (this.isMoving) return;
    const entries = [...this.entries.values()];
    const [climber] = entries
      .filter(({ row, record }) => row.currentPlace > record.place)
      .sort((a, b) => a.record.place - b.record.place);
    for (const { row, record } of entries)
      if (!climber || record.place <= climber.record.place) row.updateAmount(record.amount);
    const above = climber && entries.find(({ row }) => row.currentPlace === climber.row.currentPlace - 1);
    if (above) this.swap(climber, above);
  }

  private swap(climber: Entry, above: Entry): void {
    const { swapTime, middleFraction } = this.style;
    const place = above.row.currentPlace;
    above.row.updatePlace(climber.row.currentPlace);
    climber.row.updatePlace(place);
    this.isMoving = true;
    const pair = [climber, above];
    const isSeen = pair.some(({ row }) => row.visible);
    for (const { row } of pair) {
      row.visible = isSeen;
      row.zOrder = this.amount - row.currentPlace;
      if (isSeen) row.runAction(moveTo(swapTime, this.content.width / 2, this.getY(row.currentPlace)));
      else this.place(row);
    }
    const finish = () => {
      const player = pair.find(({ record }) => record.player);
      const visibleBox = { top: middleFraction, bottom: middleFraction };
      if (player) this.scroll.scrollToMakeNodeVisible(player.row, swapTime, { visibleBox });
      this.finishMove();
    };
    // Swaps outside the view take no time.
    if (isSeen) this.runAfter(swapTime, finish);
    else finish();
  }

  private finishMove(): void {
    this.isMoving = false;
    for (const [id, { row, record }] of this.entries)
      if (record.place > this.amount && row.currentPlace > this.amount) {
        row.removeFromParent();
        this.entries.delete(id);
      }
    this.scroll.updateVisibility();
    this.moveOn();
  }

  // ——— Places ———

  private place(row: Row): void {
    row.setPosition(this.content.width / 2, this.getY(row.currentPlace));
    row.zOrder = this.amount - row.currentPlace;
  }

  private getHeight(): number {
    const [first] = this.entries.values();
    return first ? this.getY(1) + first.row.height / 2 : 0;
  }

  private getY(place: number): number {
    const [first] = this.entries.values();
    const height = first?.row.height ?? 0;
    return (this.amount - place) * (height + this.style.margin) + height / 2;
  }
}

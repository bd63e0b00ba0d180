import { forMode, Node } from '../../../engine';
import { quarvel } from '../../quarvel';
import { makeControl } from '../../ui/effects/makeControl';
import { VERTICAL } from '../../ui/layout/arrangeWithMargins';
import type { SceneContent } from '../../ui/scene/SceneContent';
import { MenuBarItemView } from './MenuBarItemView';
import { menuBarItemStyle, menuBarStyle } from './menuBarStyles';

export interface MenuBarOptions {
  /** Width to the left of the corner buttons. */
  width: number;
  content: SceneContent;
  /** Additional height of its position on tall screens. */
  offsetY: number;
  /** True after a resize: the counters appear without an animation. */
  isAgain: boolean;
}

/**
 * The counters at the top of the screen. On narrow screens their distance shrinks, then they use two rows, and finally
 * a smaller scale.
 */
export class MenuBarView extends Node {
  constructor({ width, content, offsetY, isAgain }: MenuBarOptions) {
    super();
    const views = quarvel.menuBar
      .getSceneItems()
      .map((item) => new (item.config.viewClass ?? MenuBarItemView)(item as never));
    for (const view of views) this.addChild(view);
    const sideMargin = forMode(menuBarStyle.sideMargin);
    const room = width - 2 * sideMargin;
    this.arrange(views, room);
    centerSecond(views, { room, middle: content.width / 2 - sideMargin });
    const { height } = menuBarItemStyle.background;
    this.setPosition(sideMargin, content.height - menuBarStyle.top - (height / 2) * this.scaleY + offsetY);
    content.addChild(this, 22);
    for (const view of views) this.makeControl(view, isAgain);
  }

  private arrange(views: MenuBarItemView[], room: number): void {
    const { margin, smallMargin, rowMargin } = menuBarStyle;
    const columns = makeColumns(views, room);
    const widths = columns.map((column) => Math.max(...column.map(({ width }) => width)));
    const excessWith = (gap: number) => widths.reduce((sum, width) => sum + width + gap, -gap) - room;
    const gap = excessWith(margin) > 0 ? smallMargin : margin;
    const shrink = Math.max(0, excessWith(gap)) / columns.length;
    let x = 0;
    for (const [index, column] of columns.entries()) {
      const width = Math.max(widths[index]! - shrink, ...column.map(({ minWidth }) => minWidth));
      for (const [row, view] of column.entries()) {
        view.setWidth(width);
        view.setPosition(x + width * view.anchorX, -row * (menuBarItemStyle.background.height + rowMargin));
      }
      x += width + gap;
    }
    if (x > 0) this.setScale(Math.min(1, room / (x - gap)));
  }

  private makeControl(view: MenuBarItemView, isAgain: boolean): void {
    const name = view.item.getControlName();
    const handler = makeControl(view, name, VERTICAL, { isForWindows: view.item.isForWindows() });
    if (isAgain && quarvel.metha.lastControlsVisible[name]) handler.show({ instant: true });
  }
}

/** Moves the second of two counters to the middle of the screen, if it wants that and there is space. */
function centerSecond(views: readonly MenuBarItemView[], { room, middle }: { room: number; middle: number }): void {
  const [, second] = views;
  if (views.length !== 2 || !second?.item.config.centerAlign) return;
  const way = middle - second.x - (0.5 - second.anchorX) * second.width;
  if (way > 0 && middle + second.width / 2 <= room) second.x += way;
}

/** Puts the counters into two rows when a single one would be too small to read. */
function makeColumns(views: readonly MenuBarItemView[], room: number): MenuBarItemView[][] {
  const { smallMargin, minScale } = menuBarStyle;
  const narrowest = views.reduce((sum, { minWidth }) => sum + minWidth + smallMargin, 0);
  if (room >= narrowest * minScale) return views.map((view) => [view]);
  const half = Math.ceil(views.length / 2);
  return views.slice(0, half).map((view, index) => [view, ...views.slice(half + index, half + index + 1)]);
}

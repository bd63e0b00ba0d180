import { forMode, Node } from '../../../engine';
import { quarvel } from '../../quarvel';
import { makeHideable } from '../../ui/effects/HideHandler';
import { VERTICAL } from '../../ui/layout/arrangeWithMargins';
import type { SceneContent } from '../../ui/scene/SceneContent';
import { MenuBarItemView } from './MenuBarItemView';
import { menuBarItemStyle, menuBarStyle } from './menuBarStyles';

export interface MenuBarOptions {
  /** The room left of the buttons in the corner. */
  width: number;
  content: SceneContent;
  /** How much higher than usual it stands on a tall screen. */
  offsetY: number;
  /** The screen has changed its size: the counters don't slide in anew. */
  isAgain: boolean;
}

/** The counters along the top. On a narrow screen they move together, stand in two rows, and shrink as a last resort. */
export class MenuBarView extends Node {
  constructor({ width, content, offsetY, isAgain }: MenuBarOptions) {
    super();
    const views = quarvel.menuBar
      .getSceneItems()
      .map((item) => new (item.config.viewClass ?? MenuBarItemView)(item as never));
    for (const view of views) this.addChild(view);
    const sideMargin = forMode(menuBarStyle.sideMargin);
    this.arrange(views, width - 2 * sideMargin);
    const { height } = menuBarItemStyle.background;
    this.setPosition(sideMargin, content.height - menuBarStyle.top - (height / 2) * this.scaleY + offsetY);
    content.addChild(this, 22);
    for (const view of views) this.makeHideable(view, isAgain);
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

  /** While a flow runs, only the counters that it names stay in sight. */
  private makeHideable(view: MenuBarItemView, isAgain: boolean): void {
    const { metha } = quarvel;
    const handler = makeHideable(view, VERTICAL);
    const name = view.item.getControlName();
    metha.registerControl(
      name,
      view.createListener((visible: boolean, instant?: boolean) => handler.toggle(visible, { instant })),
    );
    if (isAgain && metha.lastControlsVisible[name]) handler.show({ instant: true });
  }
}

/** One counter above the other where a single row would be too small to read. */
function makeColumns(views: readonly MenuBarItemView[], room: number): MenuBarItemView[][] {
  const { smallMargin, minScale } = menuBarStyle;
  const narrowest = views.reduce((sum, { minWidth }) => sum + minWidth + smallMargin, 0);
  if (room >= narrowest * minScale) return views.map((view) => [view]);
  const half = Math.ceil(views.length / 2);
  return views.slice(0, half).map((view, index) => [view, ...views.slice(half + index, half + index + 1)]);
}

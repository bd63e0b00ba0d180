import { forMode, Node } from '../../../engine';
import { quarvel } from '../../quarvel';
import { arrangeWithMargins, VERTICAL } from '../../ui/layout/arrangeWithMargins';
import type { SceneContent } from '../../ui/scene/SceneContent';
import { makeHideable } from '../../ui/scroll/HideHandler';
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
    const { margin, smallMargin, minScale, rowMargin } = menuBarStyle;
    const rowHeight = menuBarItemStyle.background.height + rowMargin;
    const narrowest = measure(views, smallMargin, (view) => view.minWidth);
    const half = room / narrowest < minScale ? Math.ceil(views.length / 2) : views.length;
    const rows = [views.slice(0, half), views.slice(half)];
    const isCrowded = rows.some((row) => measure(row, margin) > room);
    const lengths = rows.map((row, index) => {
      const excess = isCrowded ? measure(row, smallMargin) - room : 0;
      if (excess > 0) for (const view of row) view.shrink(excess / row.length);
      return arrangeWithMargins(row, { margin: isCrowded ? smallMargin : margin, y: -index * rowHeight });
    });
    this.setScale(Math.min(1, room / Math.max(...lengths)));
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

const measure = (
  views: readonly MenuBarItemView[],
  margin: number,
  widthOf = ({ width }: MenuBarItemView): number => width,
): number => views.reduce((sum, view) => sum + widthOf(view), 0) + (views.length - 1) * margin;

import { cubicOut, forMode, Node, type Size } from '../../../engine';
import { TOP_TO_BOTTOM } from '../../../framework/ui/layout/arrangeWithMargins';
import { Layout } from '../../../framework/ui/layout/Layout';
import { ScrollView } from '../../../framework/ui/scroll/ScrollView';
import { getGame } from '../../model/Game';
import type { UnitKind } from '../../model/UnitRecord';
import { createUnitsGrid } from './createUnitsGrid';
import { FamilyPanel } from './FamilyPanel';
import { libraryStyle } from './libraryStyle';
import { UnitLibraryIcon, unitLibraryIconStyle } from './UnitLibraryIcon';

/** A scrolling list of the tab's families. */
export class UnitsTab extends Node {
  private readonly panels = new Map<string, Node>();
  private readonly icons: UnitLibraryIcon[] = [];
  private readonly scroll: ScrollView;
  /** The unit to which the list has scrolled by itself. */
  private found?: UnitLibraryIcon;

  constructor(codes: readonly string[], size: Size, iconScale: number) {
    super();
    this.setContentSize2(size);
    this.setAnchorPoint2();
    const { unitsLibrary } = getGame();
    const { margin } = libraryStyle.panel;
    const columns = countColumns(size.width / iconScale);
    for (const code of codes) {
      const icons = unitsLibrary.listShownUnits(code).map((unit) => new UnitLibraryIcon(unit));
      const grid = createUnitsGrid(icons, columns);
      grid.setScale(iconScale);
      this.icons.push(...icons);
      this.panels.set(code, new FamilyPanel(unitsLibrary.getFamilyName(code), grid, { width: size.width }));
    }
    const stack = new Layout([...this.panels.values()], {
      direction: TOP_TO_BOTTOM,
      margin,
      padding: { top: margin, bottom: 1 },
    });
    this.scroll = new ScrollView(stack, { scrollBarEnabled: false, direction: ScrollView.DIR_VERTICAL });
    this.scroll.setContentSize(size.width, Math.min(size.height, stack.height));
    this.scroll.setPosition(size.width / 2, size.height / 2);
    this.addChild(this.scroll);
  }

  /**
   * Scrolls to the family of the wanted or new unit. If the family is higher than the list, the unit itself moves away
   * from the lower edge, so that its next stages are visible too.
   */
  onSelectTab(wanted?: UnitKind): void {
    const { unitsLibrary } = getGame();
    const { scroll, icons } = this;
    scroll.scrollToDefault();
    const icon =
      icons.findLast(({ unit }) => unit.code === wanted?.code && unit.stage <= wanted.stage) ??
      icons.find(({ unit }) => unitsLibrary.isFresh(unit));
    this.found = icon;
    if (!icon) return;
    const panel = this.panels.get(icon.unit.code)!;
    const options = { easing: cubicOut };
    // The family's name stands on the panel's upper edge.
    const top = panel.y + panel.height / 2 + libraryStyle.panel.margin;
    const fits = panel.height + libraryStyle.panel.margin <= scroll.height;
    if (fits) scroll.scrollTo({ x: panel.x, y: top - scroll.height / 2 }, 0.8, options);
    else scroll.scrollToMakeNodeVisible(icon, 0.8, { ...options, visibleBox: { bottom: 0.25 } });
  }

  onUnSelectTab(): void {
    this.scroll.stopAutoScroll();
  }

  /** Returns the unit at which the player is looking: the found one, or the first in view after scrolling. */
  getShownUnit(): UnitKind | undefined {
    const visible = this.icons.filter((icon) => this.scroll.isNodeVisible(icon));
    return (visible.find((icon) => icon === this.found) ?? visible[0])?.unit;
  }
}

function countColumns(width: number): number {
  const { grid, panel } = libraryStyle;
  const margin = forMode(grid.margins);
  const room = width - 2 * panel.padding.x;
  return Math.max(1, Math.floor((room + margin) / (unitLibraryIconStyle.width + margin)));
}

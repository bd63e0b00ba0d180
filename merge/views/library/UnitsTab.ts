import { cubicOut, Node, type Size } from '../../../engine';
import { TOP_TO_BOTTOM } from '../../../framework/ui/layout/arrangeWithMargins';
import { Layout } from '../../../framework/ui/layout/Layout';
import { ScrollView } from '../../../framework/ui/scroll/ScrollView';
import { Game } from '../../model/Game';
import type { UnitKind } from '../../model/UnitRecord';
import { createUnitsGrid } from './createUnitsGrid';
import { FamilyPanel } from './FamilyPanel';
import { libraryStyle } from './libraryStyle';
import { UnitLibraryIcon, unitLibraryIconStyle } from './UnitLibraryIcon';

/** The families of a tab, one below the other. */
export class UnitsTab extends Node {
  private readonly panels: Map<string, Node>;
  private readonly scroll: ScrollView;

  constructor(codes: readonly string[], size: Size, iconScale: number) {
    super();
    this.setContentSize2(size);
    this.setAnchorPoint2();
    const { unitsLibrary } = Game.currentGame!;
    const { margin } = libraryStyle.panel;
    const columns = countColumns(size.width / iconScale);
    this.panels = new Map(
      codes.map((code) => {
        const icons = unitsLibrary.listShownUnits(code).map((unit) => new UnitLibraryIcon(unit));
        const grid = createUnitsGrid(icons, columns);
        grid.setScale(iconScale);
        return [code, new FamilyPanel(unitsLibrary.getFamilyName(code), grid, { width: size.width })];
      }),
    );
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

  onSelectTab(wanted?: UnitKind): void {
    const { unitsLibrary } = Game.currentGame!;
    const fresh = [...this.panels.keys()].find((code) => unitsLibrary.hasFresh(code));
    this.scroll.scrollToDefault();
    const panel = this.panels.get(wanted?.code ?? '') ?? this.panels.get(fresh ?? '');
    if (panel) this.scroll.scrollToMakeNodeVisible(panel, 0.8, { easing: cubicOut });
  }

  onUnSelectTab(): void {
    this.scroll.stopAutoScroll();
  }
}

function countColumns(width: number): number {
  const { grid, panel } = libraryStyle;
  const step = unitLibraryIconStyle.width + grid.margin.x;
  return Math.max(1, Math.floor((width - 2 * panel.padding.x + grid.margin.x) / step));
}

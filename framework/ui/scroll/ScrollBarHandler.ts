import type { Node } from '../../../engine';
import { ScrollBar, type ScrollBarPadding } from './ScrollBar';
import type { ScrollView } from './ScrollView';

/** The scroll bars of a view. Each is created when its direction first needs one. */
export class ScrollBarHandler {
  private barX?: ScrollBar;
  private barY?: ScrollBar;
  private barPadding?: ScrollBarPadding;

  constructor(
    private readonly scroll: ScrollView,
    private readonly container: Node,
  ) {}

  reset(): void {
    const { scroll } = this;
    const needsX = scroll.scrollsHorizontally && scroll.max.x > 0;
    const needsY = scroll.scrollsVertically && scroll.max.y > 0;
    if (needsX) this.barX ??= this.createBar('x');
    if (needsY) this.barY ??= this.createBar('y');
    if (this.barX) this.barX.visible = needsX;
    if (this.barY) this.barY.visible = needsY;
    this.updatePos();
  }

  updatePos(): void {
    for (const bar of this.bars) bar.onScrolled();
  }
  setPadding(padding: ScrollBarPadding): void {
    this.barPadding = padding;
    for (const bar of this.bars) bar.setPadding(padding);
  }
  /** True to show the bars only during scrolling. */
  setAutoHide(flag: boolean): void {
    for (const bar of this.bars) bar.setAutoHideEnabled(flag);
  }
  onTouchBegan(): void {
    for (const bar of this.bars) bar.onTouchBegan();
  }
  onTouchEnded(): void {
    for (const bar of this.bars) bar.onTouchEnded();
  }

  private get bars(): ScrollBar[] {
    return [this.barX, this.barY].filter((bar) => bar !== undefined);
  }

  private createBar(axis: 'x' | 'y'): ScrollBar {
    const bar = new ScrollBar(this.scroll, axis, this.barPadding);
    this.container.addChild(bar);
    return bar;
  }
}

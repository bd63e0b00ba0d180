import { backOut, delay, ease, forMode, hide, moveTo, Node, type Point, sequence, show } from '../../../engine';
import { quarvel } from '../../quarvel';
import { getSceneSize } from '../../ui/scene/getSceneSize';
import { SideBar } from '../SideBar';
import type { SideBarIcon } from '../SideBarIcon';
import { SideBarIconView } from './SideBarIconView';
import { sideBarSlotStyle, sideBarStyle } from './sideBarStyles';

/** The icons at the sides of the scene. They slide out during flows. */
export class SideBarView extends Node {
  private readonly views = new Map<SideBarIcon, SideBarIconView>();
  private isShown = false;

  constructor({ silent }: { silent: boolean }) {
    super();
    const { metha, sideBar } = quarvel;
    this.setContentSize2(sideBarStyle.size ?? getSceneSize());
    this.setAnchorPoint2();
    sideBar.onChangeIcons = this.createListener(() => this.arrange());
    sideBar.onForceIcon = this.createListener((icon) => this.showForce(icon)) as typeof sideBar.onForceIcon;
    this.arrange();
    metha.registerControl(
      'sidebar',
      this.createListener((visible: boolean, instant?: boolean) => this.toggle(visible, instant)),
    );
    if (silent && this.isShown) this.toggle(true, true);
  }

  toggle(visible: boolean, instant = false): void {
    this.isShown = visible;
    for (const [slot, icon] of quarvel.sideBar.icons.entries()) {
      const { row } = SideBar.SLOTS[slot]!;
      this.slide(this.views.get(icon)!, slot, { instant, wait: 0.3 + 0.1 * row });
    }
  }

  /** Shows the icons at once, because they may still be sliding in. */
  private showForce(icon: SideBarIcon): boolean {
    const view = this.views.get(icon);
    const { force } = icon.config;
    this.toggle(true, true);
    return Boolean(view && force && quarvel.forces.create(view, force));
  }

  /** Removes the views of missing icons and moves the others to their slots. */
  private arrange(): void {
    const { icons } = quarvel.sideBar;
    for (const [icon, view] of this.views) {
      if (icons.includes(icon)) continue;
      view.removeFromParent();
      this.views.delete(icon);
    }
    for (const [slot, icon] of icons.entries()) {
      const view = this.views.get(icon);
      this.slide(view ?? this.createView(icon, slot), slot, { wait: 0 });
    }
  }

  private createView(icon: SideBarIcon, slot: number): SideBarIconView {
    const view = new SideBarIconView(icon);
    const place = this.locate(slot, false);
    view.baseScale = forMode(sideBarSlotStyle.scale);
    view.setScale(view.baseScale);
    view.setPosition(place.x, place.y);
    view.visible = false;
    this.views.set(icon, view);
    this.addChild(view);
    return view;
  }

  private slide(
    view: SideBarIconView,
    slot: number,
    { wait, instant = false }: { wait: number; instant?: boolean },
  ): void {
    const { isShown } = this;
    const { x, y } = this.locate(slot, isShown);
    view.originalPosition = this.locate(slot, true);
    view.stopAllActions();
    // Resets a running bounce.
    view.setScale(view.baseScale!);
    if (instant) {
      view.setPosition(x, y);
      view.visible = isShown;
    } else if (isShown) view.runAction(sequence(delay(wait), show(), ease(moveTo(0.5, x, y), backOut)));
    else view.runAction(sequence(moveTo(0.15, x, y), hide()));
  }

  private locate(slot: number, isShown: boolean): Point {
    const { row, side } = SideBar.SLOTS[slot]!;
    const { width, height, margin, padding } = sideBarSlotStyle;
    const scale = forMode(sideBarSlotStyle.scale);
    const half = (width / 2) * scale;
    const fromEdge = isShown ? half + padding.x * scale : -half;
    return {
      x: side === 'left' ? fromEdge : this.width - fromEdge,
      y: this.height - forMode(padding.top) - row * Math.min((margin + height) * scale, this.getClosestStep()),
    };
  }

  /** Returns the row distance at which all rows fit. On low screens it is smaller than normal. */
  private getClosestStep(): number {
    const { padding } = sideBarSlotStyle;
    const rows = SideBar.SLOTS.slice(0, quarvel.sideBar.icons.length).map(({ row }) => row);
    return (this.height - forMode(padding.top) - padding.bottom) / Math.max(1, ...rows);
  }
}

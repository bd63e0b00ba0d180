import { backOut, call, delay, ease, hide, moveTo, Node, scaleTo, sequence, spawn } from '../../../../engine';
import { quarvel } from '../../../quarvel';
import { type HideHandler, makeHideable } from '../../../ui/effects/HideHandler';
import { VERTICAL } from '../../../ui/layout/arrangeWithMargins';
import { getSceneOffsetY } from '../../../ui/scene/getSceneOffsetY';
import { getSceneSize } from '../../../ui/scene/getSceneSize';
import type { SceneContent } from '../../../ui/scene/SceneContent';
import type { EdgeView } from '../../../ui/scene/SceneHud';
import { SceneDecors } from '../../../ui/skins/SceneDecors';
import { createScale9Sprite } from '../../../ui/sprites/createScale9Sprite';
import type { LevelToolbar } from '../LevelToolbar';
import type { ToolbarItem } from '../ToolbarItem';
import { ToolbarItemView } from './ToolbarItemView';
import { toolbarStyle } from './toolbarStyles';

/** Duration of the animation in which buttons change places. */
const MOVE_SECONDS = 0.6;

/**
 * The row of buttons at the lower edge of the main scene. It slides out during flows and while no button is visible.
 * The scene keeps it as its `downToolBar`.
 */
export class ToolbarView extends Node implements EdgeView {
  deltaY: number;
  private readonly toolbar = quarvel.toolbar as LevelToolbar;
  private readonly background = createScale9Sprite('@toolbar_items#frame#toolbar_bg_png');
  private readonly views = new Map<ToolbarItem, ToolbarItemView>();
  private readonly handler: HideHandler;
  private decors: Node[] = [];
  /** True while no flow hides the toolbar. */
  private isAllowed = false;

  constructor(content: SceneContent) {
    super();
    const { toolbar } = this;
    const { width } = getSceneSize();
    this.deltaY = -getSceneOffsetY(content);
    this.setPosition(width / 2, this.deltaY);
    this.addChild(this.background, -1);
    // The bar's own position is exactly at the edge, where it can't be mirrored.
    const hidePosition = { x: width / 2, y: this.deltaY - 2 * toolbarStyle.background.height };
    this.handler = makeHideable(this, VERTICAL, { hidePosition });
    toolbar.onUpdateItemsListener = this.createListener((silent) => this.arrange(silent));
    toolbar.onEnableListener = this.createListener(() => this.toggle());
    toolbar.onForceItem = this.createListener(() => this.handler.show({ instant: true }));
    toolbar.updateItems(true);
    quarvel.metha.registerControl(
      'toolbar',
      this.createListener((visible: boolean, instant?: boolean) => {
        this.isAllowed = visible;
        this.toggle(instant);
      }),
    );
  }

  private toggle(instant = false): void {
    this.handler.toggle(this.isAllowed && this.toolbar.enabled, { instant });
  }

  /** Places the visible buttons in the middle of the bar. New ones grow there, the others slide. */
  private arrange(silent: boolean): void {
    const { toolbar, views } = this;
    const { margin, background, items } = toolbarStyle;
    for (const [item, view] of views) {
      if (toolbar.items.includes(item)) continue;
      view.removeFromParent();
      views.delete(item);
    }
    const shown = toolbar.items.filter((item) => item.isVisible()).map((item) => this.getView(item));
    for (const view of views.values()) if (view.visible && !shown.includes(view)) disappear(view, silent);
    const width = shown.reduce((sum, view) => sum + view.width + margin, -margin);
    let x = -width / 2;
    for (const view of shown) {
      const place = { x: x + view.width / 2, y: background.height / 2 + items.dy };
      x += view.width + margin;
      view.stopAllActions();
      if (silent || !view.visible) view.setPosition(place.x, place.y);
      if (!view.visible) view.setScale(silent ? 1 : 0);
      view.visible = true;
      if (silent) view.setScale(1);
      else view.runAction(ease(spawn(moveTo(MOVE_SECONDS, place.x, place.y), scaleTo(MOVE_SECONDS, 1)), backOut));
    }
    const total = width + 2 * margin;
    this.background.stopAllActions();
    // The outer buttons are still sliding together when one has disappeared.
    if (silent || total >= this.background.width) this.resizeBackground(total);
    else
      this.background.runAction(
        sequence(
          delay(MOVE_SECONDS),
          call(() => this.resizeBackground(total)),
        ),
      );
  }

  private getView(item: ToolbarItem): ToolbarItemView {
    const known = this.views.get(item);
    if (known) return known;
    const view = new ToolbarItemView(item);
    view.visible = false;
    this.views.set(item, view);
    this.addChild(view);
    return view;
  }

  private resizeBackground(width: number): void {
    const { background } = this;
    const { height } = toolbarStyle.background;
    background.setContentSize2(width, height);
    background.setPosition(0, height / 2);
    this.setScale(Math.min(1, getSceneSize().width / width));
    for (const decor of this.decors) decor.removeFromParent();
    this.decors = SceneDecors.add(background, quarvel.skins.getSlot('toolbarDecors')) ?? [];
  }
}

function disappear(view: ToolbarItemView, silent: boolean): void {
  view.stopAllActions();
  if (silent) view.visible = false;
  else view.runAction(sequence(scaleTo(0.3, 0), hide()));
}

import { moveTo, Node } from '../../../engine';
import { COLORS } from '../../../framework/core/styles/COLORS';
import { Spine } from '../../../framework/ui/spine/Spine';
import type { Highlight } from '../../model/Highlight';
import { getMapView } from '../map/getMapView';
import { mapStyle } from '../map/mapStyle';

/**
 * The pulsing marker on a cell. It shows where a dragged unit would land, which units would merge, or which unit a hint
 * is about.
 */
export class HighlightView extends Node {
  constructor(private readonly highlight: Highlight) {
    super();
    const { width, height } = mapStyle.cell;
    this.setContentSize(width, height);
    this.setAnchorPoint(0.5, 0.5);
    this.zOrder = -1;
    this.cascadeColor = true;
    const marker = new Spine('@merge#json#hint_json');
    marker.setPosition(width / 2, height / 2);
    marker.setIdle('animation');
    this.addChild(marker);
    highlight.onMove = this.createListener((x, y, instant) => this.move(x, y, instant));
    highlight.hide = this.createListener(() => {
      this.visible = false;
    });
    highlight.show = this.createListener(() => {
      this.visible = true;
    });
    highlight.onRemove = this.createListener(() => this.removeFromParent());
    highlight.up = this.createListener(() => {
      this.zOrder = 1;
    });
  }

  /** Slides to a cell. Red means that the unit can't be dropped there. */
  private move(x: number, y: number, instant = false): void {
    const place = getMapView().alignInIsometricGrid(x, y);
    this.stopAllActions();
    if (instant) this.setPosition(place.x, place.y);
    else this.runAction(moveTo(0.05, place.x, place.y));
    this.color = (this.highlight.error ? COLORS.COLOR_RED : COLORS.WHITE).hex;
  }
}

import { Sprite, type Touch } from '../../../engine';
import { LAYER_UNITS } from '../../model/mapLayers';
import type { Unit } from '../../model/Unit';
import { getMapView } from './getMapView';

/** A unit as a still picture that can be dragged. */
export class PlainUnitView extends Sprite {
  private touch?: Touch;

  constructor(private readonly unit: Unit) {
    super(`@unit_${unit.code}#frame#unit_${unit.code}${unit.stage + 1}`);
    this.setAnchorPoint(0.5, 0.3);
    unit.onGetView = this.createListener(() => this);
    unit.checkTouchInside = this.createListener((touch) => this.hasTouch(touch)) as Unit['checkTouchInside'];
    unit.onDragStart = this.createListener(() => {
      if (!unit.handleDragStart()) return false;
      this.replaceParentSamePlace(getMapView().animations);
      this.scheduleUpdate();
      return true;
    }) as Unit['onDragStart'];
    unit.onDragMove = this.createListener((touch) => {
      this.touch = touch as Touch;
    });
    unit.onDragEnd = this.createListener(() => {
      this.touch = undefined;
      unit.handleDragEnd();
    });
    unit.onRemove = this.createListener(() => this.removeFromParent());
    unit.onMerge = this.createListener(() => this.removeFromParent());
    unit.onDestruction = unit.onRemove;
    unit.onMove = this.createListener(() => {
      const cell = getMapView().getCell(LAYER_UNITS, unit.x, unit.y);
      if (cell && this.parent !== cell) this.replaceParent(cell);
      this.setPosition(0, 0);
    });
  }

  override update(): void {
    if (!this.touch) return;
    const view = getMapView();
    const place = view.animations.convertToNodeSpace(this.touch.location);
    this.setPosition(place.x, place.y);
    const { x, y } = view.getCellByCoordinates(place);
    this.unit.handleDragMove(x, y);
  }
}

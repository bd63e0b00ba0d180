import { Node, Sprite, type Touch } from '../../../engine';
import { bundles } from '../../../framework/resources/bundles';
import { Spine } from '../../../framework/ui/spine/Spine';
import { LAYER_UNITS } from '../../model/mapLayers';
import type { Unit } from '../../model/Unit';
import { getMapView } from './getMapView';

/** A unit as a plain picture that can be dragged. */
export class PlainUnitView extends Node {
  private touch?: Touch;

  constructor(private readonly unit: Unit) {
    super();
    const image = createImage(unit);
    this.setContentSize(image.width, image.height);
    image.setPosition(image.width / 2, image.height / 2);
    this.addChild(image);
    this.setAnchorPoint(0.5, 0.2);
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
    unit.onMerge = unit.onRemove;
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

function createImage({ code, stage }: Unit): Node {
  const bundle = `unit_${code}`;
  const name = `${bundle}${stage + 1}`;
  if (!bundles[bundle]?.jsons[name]) return new Sprite(`@${bundle}#frame#${name}`);
  const figure = new Spine(`@${bundle}#json#${name}`);
  figure.setIdle(figure.findAnimation('idle') ? 'idle' : 'animation');
  return figure;
}

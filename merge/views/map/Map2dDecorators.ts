import { bundles } from '../../../framework/resources/bundles';
import type { Cell } from '../../model/Cell';
import type { DecoratorRecord, Map2d } from '../../model/Map2d';
import { LAYER_BORDERS, LAYER_GROUND, LAYER_WATER } from '../../model/mapLayers';
import { Map2dDecoratorView } from './Map2dDecoratorView';
import type { Map2dView } from './Map2dView';

/** The decorations of the island: flowers, stones, boats. Each is drawn in the layer of the land under it. */
export class Map2dDecorators {
  readonly decorators: readonly DecoratorRecord[];
  private readonly keys: ReadonlySet<number>;

  constructor(private readonly map: Map2d) {
    this.decorators = map.decorators.filter(isDrawn);
    this.keys = new Set(this.decorators.map((decorator) => keyOf(this.getLayerId(decorator), decorator)));
  }

  hasView(layer: number, x: number, y: number): boolean {
    return this.keys.has(keyOf(layer, { x, y }));
  }

  createViews(mapView: Map2dView): void {
    for (const decorator of this.decorators) {
      const cell = mapView.getCell(this.getLayerId(decorator), decorator.x, decorator.y);
      cell?.addChild(new Map2dDecoratorView(decorator), 1);
    }
  }

  private getLayerId({ x, y }: DecoratorRecord): number {
    const { layers } = this.map;
    if (layers[LAYER_GROUND][y]?.[x] !== undefined) return LAYER_GROUND;
    return layers[LAYER_BORDERS][y]?.[x] !== undefined ? LAYER_BORDERS : LAYER_WATER;
  }
}

/** Returns a number, because strings would slow down the tens of thousands of look-ups at the start. */
const keyOf = (layer: number, { x, y }: Cell): number => (layer * 1000 + y) * 1000 + x;

function isDrawn({ code, x, y }: DecoratorRecord): boolean {
  if (bundles.map_decorators?.frames[code]) return true;
  console.log(`No frame for decorator '${code}' at x: ${x}, y: ${y}`);
  return false;
}

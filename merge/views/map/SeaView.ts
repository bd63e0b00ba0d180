import { Node, type Rect, Sprite } from '../../../engine';
import type { Cell } from '../../model/Cell';
import { cellDice } from '../../model/cellDice';
import { LAYER_WATER, TILE_WATER } from '../../model/mapLayers';
import { pickTileFrames } from '../../model/pickTileFrames';
import type { Map2dView } from './Map2dView';
import { mapStyle } from './mapStyle';

/** Width and height of a patch, in cells. */
const PATCH_SIZE = 4;

interface Patch {
  rect: Rect;
  cells: Cell[];
  /** Missing until the patch comes into view for the first time. */
  waves?: Node;
}

/**
 * The water around the island. It has thousands of waves, few of which are visible at the start. They are created in
 * patches, when a patch first comes into view.
 */
export class SeaView extends Node {
  private readonly patches = new Map<string, Patch>();

  constructor(private readonly mapView: Map2dView) {
    super();
    this.setContentSize(mapView.width, mapView.height);
    const water = new Sprite('@tiles#frame#sea');
    water.setScale(this.width / water.width, this.height / water.height);
    water.setPosition(this.width / 2, this.height / 2);
    this.addChild(water);
    mapView.map2d.layers[LAYER_WATER].forEach((row, y) => {
      row.forEach((tile, x) => {
        if (tile === TILE_WATER) this.addCell({ x, y });
      });
    });
  }

  setVisibleRect(rect: Rect): void {
    for (const patch of this.patches.values()) {
      const isSeen = overlaps(rect, patch.rect);
      if (isSeen) patch.waves ??= this.createWaves(patch.cells);
      if (patch.waves) patch.waves.visible = isSeen;
    }
  }

  private addCell(cell: Cell): void {
    const width = PATCH_SIZE * mapStyle.cell.width;
    const height = PATCH_SIZE * mapStyle.cell.height;
    const { x, y } = this.mapView.alignInIsometricGrid(cell.x, cell.y);
    const column = Math.floor(x / width);
    const row = Math.floor(y / height);
    const key = `${column}_${row}`;
    const patch = this.patches.get(key) ?? { rect: { x: column * width, y: row * height, width, height }, cells: [] };
    patch.cells.push(cell);
    this.patches.set(key, patch);
  }

  private createWaves(cells: readonly Cell[]): Node {
    const waves = new Node();
    for (const cell of cells) waves.addChild(this.createWave(cell));
    this.addChild(waves);
    return waves;
  }

  /** Position, size and direction vary, so that the sea shows no grid. */
  private createWave(cell: Cell): Sprite {
    const { width, height } = mapStyle.cell;
    const { x, y } = this.mapView.alignInIsometricGrid(cell.x, cell.y);
    const [frame] = pickTileFrames(TILE_WATER, this.mapView.map2d);
    const wave = new Sprite(frame);
    wave.setPosition(x + (cellDice(cell, 1) - 0.5) * 0.7 * width, y + (cellDice(cell, 2) - 0.5) * 0.7 * height);
    wave.setScale(0.7 + 0.5 * cellDice(cell, 3));
    wave.flippedX = cellDice(cell, 4) < 0.5;
    return wave;
  }
}

/** True when waves of the patch can be visible. A wave is wider than its cell, so the margin is one cell. */
function overlaps(rect: Rect, patch: Rect): boolean {
  const { width, height } = mapStyle.cell;
  return (
    patch.x < rect.x + rect.width + width &&
    patch.x + patch.width > rect.x - width &&
    patch.y < rect.y + rect.height + height &&
    patch.y + patch.height > rect.y - height
  );
}

import type { Node } from '../../../engine';
import type { MultiCell } from '../../model/components/MultiCell';
import { mapStyle } from '../map/mapStyle';

/** Moves a large unit to the middle of all its cells. */
export function MultiCellView(multiCell: MultiCell, node: Node): void {
  const { x, y } = multiCell.getCenter(mapStyle.cell);
  node.setPosition(node.x + x, node.y + y);
}

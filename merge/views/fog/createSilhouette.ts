import { Node, Sprite } from '../../../engine';
import { getShapeCenter } from '../../model/components/MultiCell';
import type { MapUnit } from '../../model/readMapUnit';
import { GroundedView } from '../components/GroundedView';
import { mapStyle } from '../map/mapStyle';
import { getStillUnitImage } from '../units/getUnitImage';
import { getUnitStyles } from '../units/getUnitStyles';
import { fogTileStyle } from './fogStyles';

interface SilhouetteOptions {
  /** True for land that must be bought. */
  isMoney: boolean;
  /** The fog sprite of the cell. */
  ground: Node;
}

/** Creates the silhouette of a unit under thin fog. Its position is relative to the middle of the cell. */
export function createSilhouette(record: MapUnit, { isMoney, ground }: SilhouetteOptions): Node {
  const { silhouette, moneySilhouette, groundedOpacity } = fogTileStyle;
  const { color, opacity } = isMoney ? moneySilhouette : silhouette;
  const { anchorX, anchorY } = getUnitStyles(record);
  const image = getStillUnitImage(record);
  const node = new Node();
  node.cascadeColor = true;
  node.color = color;
  node.opacity = opacity;
  node.setContentSize(image.width, image.height);
  node.setAnchorPoint(anchorX, anchorY);
  image.setPosition(node.width / 2, node.height / 2);
  node.addChild(image);
  if (record.multicell) {
    const { x, y } = getShapeCenter(record.multicell, mapStyle.cell);
    node.setPosition(x, y);
  }
  if (record.grounded) {
    const base = new Sprite(GroundedView.getImage(record.x, record.y));
    base.opacity = groundedOpacity;
    base.setPosition(ground.width / 2, ground.height / 2);
    ground.addChild(base);
  }
  return node;
}

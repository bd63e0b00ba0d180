import { addFonts } from '../../../framework/core/styles/addFonts';
import { COLORS } from '../../../framework/core/styles/COLORS';
import { styleTable } from '../../../framework/core/styles/styles';
import { fonts } from '../../styles/fonts';

addFonts({
  FOG_BLOCKER_TEXT: { size: 44, name: 'nostroke', color: COLORS.DARK_TEXT_COLOR },
  WAND_PROGRESS_TEXT: { ...fonts.LIGHT_BUTTON_IMAGE_TEXT, size: 30 },
});

export const fogTileStyle = styleTable('FogTileView', {
  /** Clouds are drawn slightly above their cell. */
  tileView: { anchorX: 0.5, anchorY: 0.45 },
  clouds: { scale: { from: 0.94, to: 1.16 }, drift: { x: 20, y: 14 } },
  /** Positions of the smaller clouds at the edge of a block, relative to the middle of the main cloud. */
  borders: {
    down_left: { x: -38, y: -30 },
    down_right: { x: 38, y: -30 },
    up_left: { x: -34, y: 12 },
    up_right: { x: 34, y: 12 },
  },
  /** Position of the cloud over the tip of a cliff. */
  tip: { x: -22, y: -46 },
  /** How far clouds move away from open land, so that they don't hide units there. */
  retreat: { x: 14, y: 8 },
  silhouette: { opacity: 120, color: 0x0096ff },
  /** Units on land for sale keep their colours under the pink fog. */
  moneySilhouette: { opacity: 205, color: 0xffe6f5 },
  /** Opacity of the bare ground under a silhouette. */
  groundedOpacity: 130,
  ornamentOpacity: 110,
  moneyFog: 0xff96ff,
});

// Positions of the signs, measured upwards from the block's head cell.
export const fogBlockStyle = styleTable('FogBlockView', {
  blocker: {
    y: 100,
    margin: 16,
    /** A required level is a number on a star, like the level in the counter at the top. */
    star: { scale: 0.62 },
    content: { width: 44, height: 44 },
  },
  opener: {
    y: 70,
    width: 200,
    height: 40,
    bar: { width: 190, height: 32 },
    icon: { scale: 0.8, x: 0 },
    text: { maxWidth: 130, dx: 10, dy: 2 },
  },
  openerWindow: { y: 150, button: { width: 150, height: 60, y: 66 } },
});

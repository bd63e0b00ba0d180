import { addFonts } from '../../../framework/core/styles/addFonts';
import { COLORS } from '../../../framework/core/styles/COLORS';
import { styleTable } from '../../../framework/core/styles/styles';
import { fonts } from '../../styles/fonts';

addFonts({
  FOG_BLOCKER_TEXT: { size: 44, name: 'nostroke', color: COLORS.DARK_TEXT_COLOR },
  WAND_PROGRESS_TEXT: { ...fonts.LIGHT_BUTTON_IMAGE_TEXT, size: 30 },
});

export const fogTileStyle = styleTable('FogTileView', {
  /** A cloud floats above its cell. */
  tileView: { anchorX: 0.5, anchorY: 0.45 },
  clouds: { scale: { from: 0.94, to: 1.16 }, drift: { x: 20, y: 14 } },
  /** Smaller clouds round off the edge of a piece of land, measured from the middle of the cloud. */
  borders: {
    down_left: { x: -38, y: -30 },
    down_right: { x: 38, y: -30 },
    up_left: { x: -34, y: 12 },
    up_right: { x: 34, y: 12 },
  },
  /** How far a cloud at the edge draws back from open land, so that nothing there hides behind it. */
  retreat: { x: 14, y: 8 },
  silhouette: { opacity: 120, color: 0x0096ff },
  /** Treasure that can be bought shows its own colours through the rosy haze. */
  moneySilhouette: { opacity: 205, color: 0xffe6f5 },
  /** The bare ground under a tree that can only be made out. */
  groundedOpacity: 130,
  ornamentOpacity: 110,
  moneyFog: 0xff96ff,
});

// Where the signs of a piece of land stand, measured upwards from the cell of its head.
export const fogBlockStyle = styleTable('FogBlockView', {
  blocker: {
    y: 100,
    margin: 16,
    /** A level is a number on its star, as in the counter at the top. */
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

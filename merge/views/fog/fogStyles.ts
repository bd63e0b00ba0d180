import { COLORS } from '../../../framework/core/styles/COLORS';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { overrideFonts } from '../../../framework/core/styles/overrideFonts';
import { styleTable } from '../../../framework/core/styles/styles';
import { fonts } from '../../styles/fonts';

overrideFonts(FONTS, {
  FOG_BLOCKER_TEXT: { size: 36, name: 'nostroke', color: COLORS.DARK_TEXT_COLOR },
  WAND_PROGRESS_TEXT: { ...fonts.LIGHT_BUTTON_IMAGE_TEXT, size: 30 },
});

export const fogTileStyle = styleTable('FogTileView', {
  /** A cloud floats above its cell. */
  tileView: { anchorX: 0.5, anchorY: 0.22 },
  /** Smaller clouds round off the edge of a piece of land, measured from the middle of the cloud. */
  borders: {
    down_left: { x: -54, y: -34 },
    down_right: { x: 54, y: -34 },
    up_left: { x: -50, y: 34 },
    up_right: { x: 50, y: 34 },
  },
  silhouette: { opacity: 120, color: 0x0096ff, moneyColor: 0xff6464 },
  /** The bare ground under a tree that can only be made out. */
  groundedOpacity: 130,
  moneyFog: 0xff96ff,
});

// Where the signs of a piece of land stand, measured upwards from the cell of its head.
export const fogBlockStyle = styleTable('FogBlockView', {
  blocker: { y: 100, margin: 16, content: { width: 44, height: 44 } },
  opener: {
    y: 70,
    width: 200,
    height: 40,
    bar: { width: 190, height: 32 },
    icon: { scale: 0.8, x: 0 },
    text: { maxWidth: 130, dx: 10, dy: 2 },
  },
  openerWindow: { y: 220, button: { width: 140, height: 56, y: 50 } },
});

import { COLORS } from '../../framework/core/styles/COLORS';
import { FONTS } from '../../framework/core/styles/FONTS';
import { overrideColors } from '../../framework/core/styles/overrideColors';
import { overrideFonts } from '../../framework/core/styles/overrideFonts';
import { overrideStyles } from '../../framework/core/styles/overrideStyles';
import { finishTables } from '../../framework/core/styles/styles';
import { Button } from '../../framework/ui/buttons/Button';
import { buttonImages } from './buttonImages';
import { colors } from './colors';
import { fonts } from './fonts';
import { tables as islandTables } from './tables';

/**
 * Applies this game's colours, fonts, sizes and button textures to the framework. Call once, before drawing. Another
 * game can take over the look with changed tables.
 */
export function dressGame(tables: Record<string, object> = islandTables): void {
  overrideColors(COLORS, colors);
  overrideFonts(FONTS, fonts);
  finishTables((name, table) => {
    if (tables[name]) overrideStyles(table, tables[name]);
  });
  Object.assign(Button.Images, buttonImages);
}

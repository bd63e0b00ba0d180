import { COLORS } from '../../framework/core/styles/COLORS';
import { FONTS } from '../../framework/core/styles/FONTS';
import { overrideColors } from '../../framework/core/styles/overrideColors';
import { overrideFonts } from '../../framework/core/styles/overrideFonts';
import { overrideStyles } from '../../framework/core/styles/overrideStyles';
import { styles } from '../../framework/core/styles/styles';
import { Button } from '../../framework/ui/buttons/Button';
import { buttonImages } from './buttonImages';
import { colors } from './colors';
import { fonts } from './fonts';
import { tables } from './tables';

/** Gives the shared framework the look of this game. Called once, when all modules are there and nothing is drawn. */
export function dressGame(): void {
  overrideColors(COLORS, colors);
  overrideFonts(FONTS, fonts);
  for (const [name, patch] of Object.entries(tables)) if (styles[name]) overrideStyles(styles[name], patch);
  Object.assign(Button.Images, buttonImages);
}

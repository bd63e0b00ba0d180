import { Color } from '../../../../core/styles/Color';
import type { FontStyle } from '../../../../core/styles/FontStyle';
import { styleTable } from '../../../../core/styles/styles';

export const exclamationStyle = styleTable('Exclamation', {
  width: 600,
  height: 200,
  squash: 2,
  /** Size of the games with heroes. */
  hero: { width: 760, scale: [0.8, 1, 1] as [number, number, number] },
});

const createFont = (color: Color, rim: Color): FontStyle => ({ size: 84, color, stroke: { color: rim, size: 8 } });

export const exclamationFonts = styleTable('ExclamationFonts', {
  normal: createFont(new Color(255, 255, 255), new Color(42, 112, 184)),
  warning: createFont(new Color(255, 240, 160), new Color(196, 72, 32)),
  /** Each word of the heroes has its own colour. */
  hero: createFont(new Color(255, 255, 255), new Color(255, 255, 255)),
  congratulation: createFont(new Color(255, 233, 92), new Color(150, 66, 20)),
});

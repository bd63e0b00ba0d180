/** Looks of a text. Sizes in design units, colours 0xrrggbb, opacities from 0 to 1. */
export interface TextStyle {
  size: number;
  color: number;
  font: string;
  align: 'left' | 'center' | 'right';
  verticalAlign: 'top' | 'center' | 'bottom';
  /** Width for wrapping; 0 keeps the text's own lines. */
  width: number;
  /** Height of the text's box; 0 for the height of the lines. */
  height: number;
  /** Distance of the baselines; 0 for the font's own value. */
  lineHeight: number;
  stroke?: { color: number; size: number; opacity?: number };
  shadow?: { color: number; x: number; y: number; blur: number; opacity?: number };
  /** Offset of the letters within their line, downwards. */
  baseline: number;
}

export const plainText: TextStyle = {
  size: 32,
  color: 0xffffff,
  font: 'sans-serif',
  align: 'left',
  verticalAlign: 'top',
  width: 0,
  height: 0,
  lineHeight: 0,
  baseline: 0,
};

/** How a text looks. Sizes in units of the design, colours 0xrrggbb, opacities 0..1. */
export interface TextStyle {
  size: number;
  color: number;
  font: string;
  align: 'left' | 'center' | 'right';
  verticalAlign: 'top' | 'center' | 'bottom';
  /** Lines are broken to fit this width; 0 breaks only where the text does. */
  width: number;
  /** Height of the box that holds the lines; 0 for as high as they are. */
  height: number;
  /** From one line to the next; 0 for what the face wants. */
  lineHeight: number;
  stroke?: { color: number; size: number; opacity?: number };
  shadow?: { color: number; x: number; y: number; blur: number; opacity?: number };
  /** How far the letters are pushed down in their line. */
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

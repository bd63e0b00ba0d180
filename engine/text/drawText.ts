import { fontOf, rightToLeft, type TextLayout } from './layoutText';
import type { TextStyle } from './TextStyle';

const css = (color: number, opacity = 1): string =>
  `rgba(${(color >> 16) & 255},${(color >> 8) & 255},${color & 255},${opacity})`;

const freeSpace = { left: 0, center: 0.5, right: 1, top: 0, bottom: 1 };

/** Returns how far outline and shadow exceed the text's box. */
export function marginOf({ size, stroke, shadow }: TextStyle): number {
  const reach = shadow ? Math.max(Math.abs(shadow.x), Math.abs(shadow.y)) + shadow.blur : 0;
  return Math.ceil((stroke?.size ?? 0) + reach + size / 8);
}

/** Draws a text into a canvas that is larger than its box by the margin on all sides. */
export function drawText(
  pen: CanvasRenderingContext2D,
  layout: TextLayout,
  style: TextStyle,
  resolution: number,
): void {
  const { stroke, shadow } = style;
  const margin = marginOf(style);
  const { lines, lineWidths, lineHeight, baseline, width, height } = layout;
  const top = margin + (height - lineHeight * lines.length) * freeSpace[style.verticalAlign];
  const isRightToLeft = rightToLeft.test(lines.join());
  const widest = Math.max(...lineWidths);
  const indent = (lineWidth: number) =>
    // The block stays at the left, and its lines begin at its right edge.
    isRightToLeft && style.align === 'left' ? widest - lineWidth : (width - lineWidth) * freeSpace[style.align];
  const eachLine = (draw: (line: string, x: number, y: number) => void) =>
    lines.forEach((line, i) => {
      draw(line, margin + indent(lineWidths[i]!), top + i * lineHeight + baseline);
    });

  pen.scale(resolution, resolution);
  pen.font = fontOf(style);
  pen.lineJoin = 'round';
  pen.textAlign = 'left';
  // Sets the side of commas and brackets.
  pen.direction = isRightToLeft ? 'rtl' : 'ltr';
  if (shadow) {
    // Shadow values ignore the context's scale.
    pen.shadowColor = css(shadow.color, shadow.opacity);
    pen.shadowOffsetX = shadow.x * resolution;
    pen.shadowOffsetY = -shadow.y * resolution;
    pen.shadowBlur = shadow.blur * resolution;
  }
  if (stroke && stroke.size > 0) {
    pen.strokeStyle = css(stroke.color, stroke.opacity);
    pen.lineWidth = stroke.size * 2;
    eachLine((line, x, y) => pen.strokeText(line, x, y));
    pen.shadowColor = 'transparent';
  }
  pen.fillStyle = css(style.color);
  eachLine((line, x, y) => pen.fillText(line, x, y));
}

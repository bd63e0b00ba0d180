import { letterGroups, listPieces } from './listPieces';
import type { TextStyle } from './TextStyle';

export interface TextLayout {
  lines: string[];
  lineWidths: number[];
  lineHeight: number;
  /** From the top of a line to its baseline. */
  baseline: number;
  width: number;
  height: number;
}

const pen = document.createElement('canvas').getContext('2d')!;

export const fontOf = ({ size, font }: TextStyle): string => `${size}px "${font}", sans-serif`;

/** Breaks a text into lines and measures them. */
export function layoutText(text: string, style: TextStyle): TextLayout {
  pen.font = fontOf(style);
  const lines = text.split('\n').flatMap((line) => (style.width > 0 ? wrap(line, style.width) : [line]));
  const lineWidths = lines.map(measure);
  const { ascent, descent } = reachOf(text);
  const lineHeight = style.lineHeight || Math.ceil(ascent + descent);
  return {
    lines,
    lineWidths,
    lineHeight,
    baseline: (lineHeight - ascent - descent) / 2 + ascent + style.baseline,
    width: style.width || Math.ceil(Math.max(0, ...lineWidths)),
    height: style.height || lineHeight * lines.length,
  };
}

/** Characters of Hebrew, Arabic and related scripts. */
export const rightToLeft = /[\u0590-\u08ff]/;

/** Returns the height above and below the baseline. Arabic letters need more than the font's own values. */
function reachOf(text: string): { ascent: number; descent: number } {
  const face = pen.measureText('');
  const letters = rightToLeft.test(text) ? pen.measureText(text) : face;
  return {
    ascent: Math.max(face.fontBoundingBoxAscent, letters.actualBoundingBoxAscent),
    descent: Math.max(face.fontBoundingBoxDescent, letters.actualBoundingBoxDescent),
  };
}

const measure = (line: string): number => pen.measureText(line).width;

function wrap(text: string, width: number): string[] {
  const lines: string[] = [];
  let line = '';
  for (const piece of listPieces(text)) {
    if (measure((line + piece).trimEnd()) <= width) {
      line += piece;
      continue;
    }
    if (line) lines.push(line.trimEnd());
    line = piece.trimStart();
    while (measure(line) > width) {
      const start = startThatFits(line, width);
      if (start === line) break;
      lines.push(start);
      line = line.slice(start.length);
    }
  }
  lines.push(line.trimEnd());
  return lines;
}

/** Returns the letters of an overlong word that fit into a line, at least one. */
function startThatFits(word: string, width: number): string {
  let start = '';
  for (const letter of word.match(letterGroups) ?? []) {
    if (start && measure(start + letter) > width) break;
    start += letter;
  }
  return start;
}

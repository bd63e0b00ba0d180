import type { TextStyle } from './TextStyle';

export interface TextLayout {
  lines: string[];
  lineWidths: number[];
  lineHeight: number;
  /** From the top of a line down to the foot of its letters. */
  baseline: number;
  width: number;
  height: number;
}

const pen = new OffscreenCanvas(1, 1).getContext('2d')!;

const cjk = '\u2e80-\u9fff\uff00-\uffef';
/** Japanese and Chinese begin no line with these. */
const closing = '、。，．：；！？」』）・ー々…ぁぃぅぇぉっゃゅょァィゥェォッャュョ';
/**
 * Where a line may end: after spaces, and between characters of scripts that are written without them. French marks
 * stay with their word, though a space stands between.
 */
const pieces = new RegExp(
  `\\s+|[「『（]*[${cjk}][${closing}]*|(?:« )?[^\\s${cjk}]+(?: [!?:;»]+(?=\\s|$))*[${closing}]*`,
  'g',
);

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

/** Hebrew, Arabic and what is written like them. */
export const rightToLeft = /[\u0590-\u08ff]/;

/** How far letters reach above and below their line. Arabic ones need more room than the face says. */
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
  for (const piece of text.match(pieces) ?? []) {
    if (measure((line + piece).trimEnd()) <= width) {
      line += piece;
      continue;
    }
    if (line) lines.push(line.trimEnd());
    line = piece.trimStart();
    while (line.length > 1 && measure(line) > width) {
      const end = lettersThatFit(line, width);
      lines.push(line.slice(0, end));
      line = line.slice(end);
    }
  }
  lines.push(line.trimEnd());
  return lines;
}

/** A single word can be longer than a line. */
function lettersThatFit(word: string, width: number): number {
  let end = word.length - 1;
  while (end > 1 && measure(word.slice(0, end)) > width) end--;
  return end;
}

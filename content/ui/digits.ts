import type { BundleSource, Picture } from '../source';

/** Glyphs of the image font for amounts, prices and times, with their frame names. */
const signs: Record<string, string> = {
  ...Object.fromEntries([...'0123456789x'].map((sign) => [sign, sign])),
  slash: '/',
  plus: '+',
  minus: '-',
  colon: ':',
  sharp: '#',
  point: '.',
  space: ' ',
  asterisk: '*',
  left_square_bracket: '[',
  right_square_bracket: ']',
};

/** Glyph widths as fractions of the font size. Digits share one width, so that running counters don't shake. */
const widths: Record<string, number> = {
  x: 0.62,
  slash: 0.5,
  plus: 0.6,
  minus: 0.46,
  colon: 0.3,
  sharp: 0.74,
  point: 0.3,
  space: 0.26,
  asterisk: 0.46,
  left_square_bracket: 0.38,
  right_square_bracket: 0.38,
};
const DIGIT = 0.63;

/** White glyphs with a dark outline for any background, or plain white ones that the game tints. */
function font(name: string, size: number, rim: boolean): Picture[] {
  return Object.entries(signs).map(([key, sign]) => {
    const border = rim ? Math.round(size * 0.07) : 0;
    const width = 2 * Math.round(((widths[key] ?? DIGIT) * size) / 2 + border * 0.6);
    const height = 2 * Math.round(size * 0.54 + border);
    const place = `x="${width / 2}" y="${height / 2 + size * 0.35}" font-family="Rubik" font-weight="700" font-size="${size}" text-anchor="middle"`;
    const letter = (attributes: string) => `<text ${place} ${attributes}>${sign}</text>`;
    const rimmed = () =>
      `<g transform="translate(0 ${size * 0.035})">${letter(`fill="#27304f" stroke="#27304f" stroke-width="${border * 1.7}" stroke-linejoin="round"`)}</g>` +
      letter(`fill="#27304f" stroke="#27304f" stroke-width="${border * 1.7}" stroke-linejoin="round"`) +
      letter('fill="#ffffff"');
    const svg = () => (sign === ' ' ? '' : rim ? rimmed() : letter('fill="#ffffff"'));
    return { key: `${name}${size}pt_${key}`, width, height, svg };
  });
}

export const digitPictures: BundleSource[] = [
  {
    bundle: 'digits',
    pictures: [...font('nostroke', 56, false), ...[41, 56, 72].flatMap((size) => font('default', size, true))],
  },
];

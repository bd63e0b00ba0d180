import { writeFileSync } from 'node:fs';
import { Resvg } from '@resvg/resvg-js';
import sharp from 'sharp';
import { faceForDrawing } from '../fonts/faceForDrawing';
import { writeWhole } from './writeWhole';

/** One picture to draw. */
export interface DrawJob {
  svg: string;
  file: string;
  width: number;
  height: number;
  /** Colours a picture keeps, 1..100; a sheet weighs a third when each picture has only the colours that it needs. */
  quality: number;
  /** How often the renderer has already crashed on it. */
  crashes: number;
}

/** Where a fault of a drawn picture is noted. */
export const noteFile = (file: string) => file.replace('.png', '.txt');

/** Free space drawn around the box, in which nothing may appear. */
const MARGIN = 4;
/** Filters leave hard edges: drawn larger and made smaller again they are soft. */
const ZOOM = 2;

sharp.concurrency(1);
const face = { fontFiles: [faceForDrawing(700), faceForDrawing(900)], loadSystemFonts: false };

process.on('message', async (job: DrawJob) => {
  try {
    await draw(job);
  } catch (error) {
    const { width, height, file } = job;
    writeFileSync(noteFile(file), `can't be drawn: ${(error as Error).message}`);
    await sharp({ create: { width, height, channels: 4, background: '#ff00ff80' } })
      .png()
      .toFile(file);
  }
  process.send!('done');
});

/** Writes the picture, and beside it a note when it is cut off or empty. */
async function draw({ svg, file, width, height, quality, crashes }: DrawJob): Promise<void> {
  // At some rare places and sizes a filter ends the renderer. A shift that nobody sees leads around them.
  const nudge = crashes * 0.07;
  const [fullWidth, fullHeight] = [width + 2 * MARGIN, height + 2 * MARGIN];
  const wide = svg.replace(
    /width="[\d.]+" height="[\d.]+" viewBox="0 0 [\d.]+ [\d.]+"/,
    `width="${fullWidth * ZOOM}" height="${fullHeight * ZOOM}" ` +
      `viewBox="${-MARGIN - nudge} ${-MARGIN - nudge} ${fullWidth + 1.3 * nudge} ${fullHeight + 1.3 * nudge}"`,
  );
  const image = new Resvg(wide, { font: svg.includes('<text') ? face : { loadSystemFonts: false } }).render();
  const pixels = halve(image.pixels, fullWidth, fullHeight);
  const side = cutSide(pixels, fullWidth, fullHeight);
  const picture = await sharp(pixels, { raw: { width: fullWidth, height: fullHeight, channels: 4 } })
    .extract({ left: MARGIN, top: MARGIN, width, height })
    .raw()
    .toBuffer();
  // A picture without any markup is empty on purpose, such as the blank of a font.
  const empty = !svg.endsWith('</defs></svg>') && !picture.some((value, index) => index % 4 === 3 && value > 8);
  if (side || empty) writeFileSync(noteFile(file), empty ? 'is empty' : `is cut off at its ${side}`);
  writeWhole(file, await compress(picture, width, height, quality));
}

/** Gives a picture only the colours that it needs; soft edges and shadows get 32 degrees of opacity. */
async function compress(pixels: Buffer, width: number, height: number, quality: number): Promise<Buffer> {
  const raw = { width, height, channels: 4 as const };
  if (quality === 100 || isPlate(pixels, width, height))
    return sharp(pixels, { raw }).png({ compressionLevel: 9 }).toBuffer();
  const solid = Buffer.from(pixels);
  for (let i = 3; i < solid.length; i += 4) solid[i] = pixels[i] ? 255 : 0;
  const palette = await sharp(solid, { raw }).png({ palette: true, quality, dither: 0, effort: 8 }).toBuffer();
  const reduced = await sharp(palette).ensureAlpha().raw().toBuffer();
  for (let i = 3; i < reduced.length; i += 4) {
    reduced[i] = Math.min(255, Math.round(pixels[i]! / 8) * 8);
    if (!reduced[i]) reduced.fill(0, i - 3, i);
  }
  return sharp(reduced, { raw }).png({ compressionLevel: 9 }).toBuffer();
}

/**
 * Whether the middle of a picture can be stretched sideways: a panel, a button, a bar. Those weigh little with all their
 * colours, and would show bands without them.
 */
function isPlate(pixels: Buffer, width: number, height: number): boolean {
  let even = 0;
  for (let y = 0; y < height; y++) {
    const at = (share: number) => pixels.readUInt32LE((y * width + Math.floor(width * share)) * 4);
    if (at(0.4) === at(0.5) && at(0.5) === at(0.6)) even++;
  }
  return even > height * 0.9;
}

/**
 * Makes one pixel of each four. The renderer has multiplied colours by their opacity, so they can be summed up;
 * picture files want them without.
 */
function halve(pixels: Uint8Array, width: number, height: number): Buffer {
  const result = Buffer.alloc(width * height * 4);
  const row = width * ZOOM * 4;
  for (let y = 0, to = 0; y < height; y++) {
    for (let x = 0; x < width; x++, to += 4) {
      const from = y * ZOOM * row + x * ZOOM * 4;
      const sum = (channel: number) => {
        const at = from + channel;
        return pixels[at]! + pixels[at + 4]! + pixels[at + row]! + pixels[at + row + 4]!;
      };
      const alpha = sum(3);
      if (!alpha) continue;
      for (let channel = 0; channel < 3; channel++)
        result[to + channel] = Math.min(255, Math.round((sum(channel) * 255) / alpha));
      result[to + 3] = Math.round(alpha / 4);
    }
  }
  return result;
}

/** The side of the box beyond which something visible was drawn. */
function cutSide(pixels: Uint8Array, width: number, height: number): string | undefined {
  const seen = (x: number, y: number) => pixels[(y * width + x) * 4 + 3]! > 24;
  const inner = MARGIN - 2;
  for (let x = MARGIN; x < width - MARGIN; x++) {
    if (seen(x, inner)) return 'top';
    if (seen(x, height - 1 - inner)) return 'bottom';
  }
  for (let y = MARGIN; y < height - MARGIN; y++) {
    if (seen(inner, y)) return 'left side';
    if (seen(width - 1 - inner, y)) return 'right side';
  }
}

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
  /** How closely the reduced palette matches the original colours, from 1 to 100. 100 keeps them all. */
  quality: number;
}

/** Returns the path of the text file that describes what is wrong with a drawn picture. */
export const noteFile = (file: string) => file.replace('.png', '.txt');

/** Pixels drawn around the picture. Anything visible in them shows that the picture is cut off. */
const MARGIN = 4;
/** Pictures are drawn larger and then scaled down, because SVG filters leave jagged edges. */
const ZOOM = 2;

sharp.concurrency(1);
const face = { fontFiles: [faceForDrawing(700), faceForDrawing(900)], loadSystemFonts: false };

/** Draws a picture into its file. A faulty drawing leaves a visible box there, and a note that describes the fault. */
export async function drawPicture(job: DrawJob, crashes: number): Promise<void> {
  try {
    await draw(job, crashes);
  } catch (error) {
    const { width, height, file } = job;
    writeFileSync(noteFile(file), `can't be drawn: ${(error as Error).message}`);
    await sharp({ create: { width, height, channels: 4, background: '#ff00ff80' } })
      .png()
      .toFile(file);
  }
}

/** Writes the picture, and a note beside it if the picture is cut off or empty. */
async function draw({ svg, file, width, height, quality }: DrawJob, crashes: number): Promise<void> {
  // A filter can crash the renderer at certain positions and sizes. An invisible shift avoids them.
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

/** Reduces the colours to a palette and the opacity to 32 steps, which makes the file three times smaller. */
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
 * True for panels, buttons and bars, whose middle has equal columns. They keep all their colours: their files are small
 * anyway, and a palette would turn their gradients into visible bands.
 */
function isPlate(pixels: Buffer, width: number, height: number): boolean {
  let even = 0;
  for (let y = 0; y < height; y++) {
    const at = (fraction: number) => pixels.readUInt32LE((y * width + Math.floor(width * fraction)) * 4);
    if (at(0.4) === at(0.5) && at(0.5) === at(0.6)) even++;
  }
  return even > height * 0.9;
}

/**
 * Scales the picture down to half its size. The renderer's colours are multiplied by their opacity, so they can be
 * averaged; the result isn't multiplied, as PNG files require.
 */
function halve(pixels: Uint8Array, width: number, height: number): Buffer {
  const result = Buffer.alloc(width * height * 4);
  const row = width * ZOOM * 4;
  for (let y = 0, to = 0; y < height; y++) {
    for (let x = 0; x < width; x++, to += 4) {
      const from = y * ZOOM * row + x * ZOOM * 4;
      const alpha = sumOfFour(pixels, from + 3, row);
      if (!alpha) continue;
      for (let channel = 0; channel < 3; channel++) {
        result[to + channel] = Math.min(255, Math.round((sumOfFour(pixels, from + channel, row) * 255) / alpha));
      }
      result[to + 3] = Math.round(alpha / 4);
    }
  }
  return result;
}

/** Adds one channel of a pixel, its right neighbour and the two below. */
const sumOfFour = (pixels: Uint8Array, at: number, row: number) =>
  pixels[at]! + pixels[at + 4]! + pixels[at + row]! + pixels[at + row + 4]!;

/** Returns the side at which the picture is cut off, if there is one. */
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

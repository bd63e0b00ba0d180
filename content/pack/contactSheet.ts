/**
 * Draws images with their names, on a light and a dark background: `npx tsx content/pack/contactSheet.ts units` (a
 * folder of `content/`), `… merge` (a bundle) or `… merge timer_icon_png`. The result is in `.cache/contact/`.
 */
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import sharp from 'sharp';
import { faceForDrawing } from '../fonts/faceForDrawing';
import { drawnFile, drawPictures } from './drawPictures';
import { type JoinedPicture, svgOf } from './JoinedBundle';
import { loadMakers } from './Maker';

const CELL = 190;
const COLUMNS = 10;
const ROWS = 8;
const LABEL = 34;

/**
 * Without a second argument `part` is the empty string, which every key includes, so nothing is
 * filtered out.
 */
const [wanted, part = ''] = process.argv.slice(2);
const folder = join(import.meta.dirname, '../../.cache/contact');

async function show(): Promise<void> {
  if (!wanted) throw new Error('Name a folder of content/ or a bundle');
  const makers = await loadMakers(join(import.meta.dirname, '..'), { draft: true });
  // The name is compared with both bundles and folders. A folder brings in all bundles of its
  // maker, while a bundle name can collect sources from several makers, which is why each source
  // keeps its origin for the fault messages.
  const sources = makers.flatMap((maker) =>
    maker.bundles
      .filter(({ bundle }) => wanted === bundle || maker.folder === `content/${wanted}`)
      .map((source) => ({ source, origin: `${maker.folder} (${source.bundle})` })),
  );
  const pictures = sources.flatMap(({ source, origin }) =>
    [
      ...(source.pictures ?? []),
      ...(source.images ?? []),
      ...(source.skeletons ?? []).flatMap(({ pictures }) => pictures ?? []),
    ]
      .filter(({ key }) => key.includes(part))
      .map((picture): JoinedPicture => ({ picture, origin, frame: picture.key, svg: svgOf(picture, origin) })),
  );
  if (!pictures.length) throw new Error(`No folder or bundle "${wanted}" has pictures${part && ` with "${part}"`}`);
  // This has to finish before the sheets are composed, because `drawSheet` reads the drawn files.
  // Faults are only printed and don't stop the run.
  for (const fault of await drawPictures(pictures)) console.log(fault);

  // Clears the sheets of earlier runs, which could otherwise remain beside a shorter result. An
  // unknown name has thrown before this point and leaves them in place.
  rmSync(folder, { recursive: true, force: true });
  mkdirSync(folder, { recursive: true });
  // With 170 pictures, `start` is 0, 80 and 160, which gives the files 1, 2 and 3, the last with
  // ten pictures.
  for (let start = 0; start < pictures.length; start += COLUMNS * ROWS) {
    const file = join(folder, `${wanted}-${start / (COLUMNS * ROWS) + 1}.png`);
    writeFileSync(file, await drawSheet(pictures.slice(start, start + COLUMNS * ROWS)));
    console.log(file);
  }
}

async function drawSheet(pictures: JoinedPicture[]): Promise<Buffer> {
  // The sheet shrinks to its content: 3 pictures need 570 x 224 pixels, 12 need 1900 x 448.
  const [width, height] = [
    CELL * Math.min(COLUMNS, pictures.length),
    Math.ceil(pictures.length / COLUMNS) * (CELL + LABEL),
  ];
  const place = (index: number) => ({ x: (index % COLUMNS) * CELL, y: Math.floor(index / COLUMNS) * (CELL + LABEL) });
  const cells = pictures.map(({ picture }, index) => {
    const { x, y } = place(index);
    // Long names keep both ends and get 24 characters in total: 11, the ellipsis and 12.
    const name = picture.key.length > 24 ? `${picture.key.slice(0, 11)}…${picture.key.slice(-12)}` : picture.key;
    return `<rect x="${x}" y="${y}" width="${CELL / 2}" height="${CELL}" fill="#86cf45"/>
      <rect x="${x + CELL / 2}" y="${y}" width="${CELL / 2}" height="${CELL}" fill="#3b4a78"/>
      <text x="${x + 4}" y="${y + CELL + 14}" font-size="13" fill="#222">${name}</text>
      <text x="${x + 4}" y="${y + CELL + 28}" font-size="11" fill="#888">${picture.width} x ${picture.height}</text>`;
  });
  const ground = new Resvg(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" font-family="Rubik">` +
      `<rect width="100%" height="100%" fill="#fff"/>${cells.join('')}</svg>`,
    { font: { fontFiles: [faceForDrawing()], loadSystemFonts: false } },
  );
  const layers = await Promise.all(
    pictures.map(async (picture, index) => {
      const { x, y } = place(index);
      // Leaves at least 3 pixels free on each side of the cell. Small pictures keep their real
      // size.
      const fit = { width: CELL - 6, height: CELL - 6, fit: 'inside' as const, withoutEnlargement: true };
      // `info` holds the size after scaling, which the centring needs: a picture of 400 x 200
      // becomes 184 x 92 and is placed 3 pixels from the left and 49 from the top of its cell.
      const { data, info } = await sharp(drawnFile(picture)).resize(fit).png().toBuffer({ resolveWithObject: true });
      return {
        input: data,
        left: x + Math.floor((CELL - info.width) / 2),
        top: y + Math.floor((CELL - info.height) / 2),
      };
    }),
  );
  return sharp(ground.render().asPng()).composite(layers).png().toBuffer();
}

show().catch((error: Error) => {
  console.error(error.message);
  process.exit(1);
});

import sharp from 'sharp';
import { arrange, LARGEST_SHEET } from './arrange';
import { writeAtlas, writePlist } from './sheetTexts';

export interface SheetJob {
  bundle: string;
  /** File name of the sheet's image. */
  image: string;
  pictures: {
    frame: string;
    /** The drawn image. */
    file: string;
    part: boolean;
  }[];
}

export interface SheetFiles {
  png: Uint8Array;
  plist: string;
  atlas: string;
}

/** A picture in a sheet, without the empty border that it was drawn with. */
export interface PlacedPicture {
  frame: string;
  /** True when a skeletal animation uses it. */
  part: boolean;
  x: number;
  y: number;
  width: number;
  height: number;
  /** Size with the empty border, and the position of the visible part within it. */
  fullWidth: number;
  fullHeight: number;
  left: number;
  top: number;
}

/** Pixels between neighbours. They repeat the pictures' edges, so that colours don't mix when the sheet is scaled. */
const GAP = 2;
/** Transparent pixels around the parts of figures. Parts turn, and an edge without them would have steps. */
const PART_BORDER = 1;

/** Arranges drawn pictures in one sheet and returns the contents of its files. */
export async function composeSheet({ bundle, image, pictures }: SheetJob): Promise<SheetFiles> {
  const trimmed = await Promise.all(pictures.map(({ file, part }) => trim(file, part ? PART_BORDER : 0)));
  const arrangement = arrange(trimmed.map(({ width, height }) => ({ width: width + GAP, height: height + GAP })));
  if (!arrangement) {
    throw new Error(`The pictures of the bundle "${bundle}" don't fit into one sheet of ${LARGEST_SHEET} pixels`);
  }
  const { width, height, places } = arrangement;
  const sheet = Buffer.alloc(width * height * 4);
  const placed = trimmed.map(({ pixels, ...picture }, index): PlacedPicture => {
    const x = places[index]!.x + GAP / 2;
    const y = places[index]!.y + GAP / 2;
    copyWithEdge(pixels, picture, sheet, width, x, y);
    const { frame, part } = pictures[index]!;
    return { ...picture, x, y, frame, part };
  });
  const png = await sharp(sheet, { raw: { width, height, channels: 4 }, limitInputPixels: false })
    .png({ compressionLevel: 9 })
    .toBuffer();
  const size = { width, height };
  return { png, plist: writePlist(image, size, placed), atlas: writeAtlas(image, size, placed) };
}

/** Reads a drawn picture and reduces its empty border to the given width. */
async function trim(file: string, border: number) {
  const { data, info } = await sharp(file).ensureAlpha().raw().toBuffer({ resolveWithObject: true });
  let [left, top, right, bottom] = [info.width, info.height, 0, 0];
  for (let y = 0, i = 3; y < info.height; y++) {
    for (let x = 0; x < info.width; x++, i += 4) {
      if (data[i]! < 3) {
        data.fill(0, i - 3, i + 1);
        continue;
      }
      if (x < left) left = x;
      if (x >= right) right = x + 1;
      if (y < top) top = y;
      bottom = y + 1;
    }
  }
  if (right <= left) [left, top, right, bottom] = [0, 0, 1, 1];
  const [width, height] = [right - left + 2 * border, bottom - top + 2 * border];
  const pixels = Buffer.alloc(width * height * 4);
  for (let y = top; y < bottom; y++) {
    const start = (y * info.width + left) * 4;
    data.copy(pixels, ((y - top + border) * width + border) * 4, start, start + (right - left) * 4);
  }
  const full = { fullWidth: info.width, fullHeight: info.height };
  return { pixels, width, height, left: left - border, top: top - border, ...full };
}

function copyWithEdge(
  from: Buffer,
  { width, height }: { width: number; height: number },
  to: Buffer,
  toWidth: number,
  x: number,
  y: number,
): void {
  for (let row = -1; row <= height; row++) {
    const source = Math.min(height - 1, Math.max(0, row)) * width * 4;
    const target = ((y + row) * toWidth + x) * 4;
    from.copy(to, target, source, source + width * 4);
    from.copy(to, target - 4, source, source + 4);
    from.copy(to, target + width * 4, source + (width - 1) * 4, source + width * 4);
  }
}

/*
 * Unpacks a web font from its package into a TTF file in a cache folder. `faceForDrawing` converts
 * only when that file is absent, so an existing one is used as it is, even after the package or
 * `unpack` has changed. `unpack` writes a new table directory and keeps the contents of the
 * tables.
 */
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { inflateSync } from 'node:zlib';

/**
 * Returns the path of the game's font as a TTF file, which the SVG renderer needs. The font's package only contains web
 * formats.
 */
export function faceForDrawing(weight: 700 | 900 = 700): string {
  const folder = join(import.meta.dirname, '../../.cache/fonts');
  const file = join(folder, `rubik-${weight}.ttf`);
  if (!existsSync(file)) {
    const web = createRequire(import.meta.url).resolve(`@fontsource/rubik/files/rubik-latin-${weight}-normal.woff`);
    mkdirSync(folder, { recursive: true });
    writeFileSync(file, unpack(readFileSync(web)));
  }
  return file;
}

/** Converts a WOFF file to TTF. */
function unpack(woff: Buffer): Buffer {
  const count = woff.readUInt16BE(12);
  // Directory entries of 20 bytes follow a header of 44. A table whose packed size equals its real
  // length is stored uncompressed and must not be inflated.
  const tables = Array.from({ length: count }, (_, index) => {
    const at = 44 + index * 20;
    const [offset, packed, length] = [4, 8, 12].map((field) => woff.readUInt32BE(at + field)) as [
      number,
      number,
      number,
    ];
    const data = woff.subarray(offset, offset + packed);
    return {
      tag: woff.subarray(at, at + 4),
      check: woff.readUInt32BE(at + 16),
      data: packed < length ? inflateSync(data) : data,
    };
  });
  const head = Buffer.alloc(12 + count * 16);
  const power = Math.floor(Math.log2(count));
  woff.copy(head, 0, 4, 8);
  head.writeUInt16BE(count, 4);
  // These three values support a binary search of the directory: 128, 3 and 32 for 10 tables.
  head.writeUInt16BE(16 << power, 6);
  head.writeUInt16BE(power, 8);
  head.writeUInt16BE(count * 16 - (16 << power), 10);
  const parts = [head];
  let offset = head.length;
  tables.forEach(({ tag, check, data }, index) => {
    const at = 12 + index * 16;
    tag.copy(head, at);
    head.writeUInt32BE(check, at + 4);
    head.writeUInt32BE(offset, at + 8);
    head.writeUInt32BE(data.length, at + 12);
    // Tables have to start at multiples of 4: one of 54 bytes takes up 56, while its entry keeps
    // the true length.
    const padded = Buffer.alloc(Math.ceil(data.length / 4) * 4);
    data.copy(padded);
    parts.push(padded);
    offset += padded.length;
  });
  return Buffer.concat(parts);
}

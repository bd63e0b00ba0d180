/*
 * Runs in a browser page and draws a sheet of animations, one row for each and several moments
 * side by side. The director is paused and gets a canvas fitted to the rows; pictures are loaded
 * into `frames`, where the skeletons look up their parts; a last step precedes the screenshot.
 * `drawSheet` is put on `window`, since names in a module cannot be reached from outside.
 */
import '@fontsource/rubik/latin-500.css';
import {
  Clip,
  ColorLayer,
  director,
  Label,
  Scene,
  Skeleton,
  type SkeletonFile,
  SpriteFrame,
  textures,
} from '../../../engine';

/** A row of a sheet: a skeleton, with the pictures of its parts as data URLs. */
export interface SheetRow {
  key: string;
  animation: string;
  file: SkeletonFile;
  pictures: Record<string, string>;
}

const LABEL = 26;

const size = { width: 1800, height: 1200 };
const ready = director.start({
  canvas: document.querySelector('canvas')!,
  ...size,
  background: 0xffffff,
});
director.pause();

/** Draws each animation in a row, at several moments from its start to its end. */
async function drawSheet(rows: SheetRow[], { columns, cell, skin }: { columns: number; cell: number; skin?: string }) {
  await ready;
  // A font from a style sheet loads only on demand, so it is requested before the labels are made.
  await document.fonts.load('500 17px Rubik');
  const height = rows.length * (cell + LABEL);
  const width = columns * cell;
  director.canvas!.style.cssText = `width: ${width}px; height: ${height}px`;
  director.setCanvasSize(width, height);
  director.setDesignSize(width, height);
  const scene = new Scene();
  director.runScene(scene);
  director.step(0);
  for (const [index, { key, animation, file, pictures }] of rows.entries()) {
    const bottom = height - (index + 1) * (cell + LABEL);
    for (const [name, address] of Object.entries(pictures)) await loadPicture(`${key}/${name}`, address);
    const label = new Label(`${key}   ${animation}`, { size: 17, color: 0x333333, font: 'Rubik' });
    label.setAnchorPoint(0, 0);
    label.setPosition(6, bottom + cell + 3);
    scene.addChild(label);
    const { width: wide = 100, height: high = 100 } = file.skeleton!;
    // The figure fills at most 80% of the cell and grows at most 1.2 times: in a cell of 200, 330
    // x 380 gives 160 / 380 = 0.42, and 100 x 100 gives 1.2 instead of 1.6.
    const scale = Math.min((cell * 0.8) / wide, (cell * 0.8) / high, 1.2);
    for (let column = 0; column < columns; column++) {
      const box = new Clip(cell - 4, cell);
      box.setPosition(column * cell, bottom);
      scene.addChild(box);
      box.addChild(new ColorLayer(column % 2 ? 0x7cc04a : 0x8bcf55, cell - 4, cell));
      const frame = new ColorLayer(0x5a8a34, wide * scale, high * scale);
      frame.opacity = 50;
      frame.setPosition((cell - wide * scale) / 2, (cell - high * scale) / 2);
      box.addChild(frame);
      const skeleton = new Skeleton(file, (name) => frames.get(`${key}/${name}`), { name: key, scale });
      if (skin) skeleton.setSkin(skin);
      skeleton.setPosition(cell / 2, cell / 2);
      box.addChild(skeleton);
      skeleton.setAnimation(0, animation, false);
      const duration = skeleton.findAnimation(animation)?.duration ?? 0;
      // Five columns show the start, 1/4, 1/2, 3/4 and the end. The small deduction puts the last
      // pose just before the end; `max` keeps the first one at 0.
      skeleton.update(Math.max(0, (duration * column) / (columns - 1) - 0.0001));
    }
  }
  director.step(0);
  return director.screenshot();
}

const frames = new Map<string, SpriteFrame>();

async function loadPicture(name: string, address: string): Promise<void> {
  // Rows with the same key share their pictures, also in later calls, so a key must stand for the
  // same images as long as the page lives.
  if (frames.has(name)) return;
  const image = await createImageBitmap(await (await fetch(address)).blob());
  frames.set(name, new SpriteFrame(name, textures.add(name, image)));
}

Object.assign(window, { drawSheet });

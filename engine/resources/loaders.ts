import { textures } from '../textures/textures';
import { LoadError, request } from './request';

/** A font with one file for each range of characters. */
export interface FontDescriptor {
  type: 'font';
  name: string;
  srcs: string[];
  ranges?: string[];
}

export type Loader = (path: string, noCache: boolean) => Promise<unknown>;

const loadText: Loader = (path, noCache) => request<string>(path, 'text', noCache);

const loadImage: Loader = async (path, noCache) => {
  // A request for a blob wouldn't use the response of the page's preload link.
  const file = await request<ArrayBuffer>(path, 'arraybuffer', noCache);
  const image = await createImageBitmap(new Blob([file])).catch(() => {
    throw new LoadError(path, 415);
  });
  return textures.add(path, image);
};

const loadJson: Loader = async (path, noCache) => {
  try {
    return JSON.parse(await request<string>(path, 'text', noCache));
  } catch (error) {
    throw error instanceof LoadError ? error : new LoadError(path, 415);
  }
};

/** Loaders by file name. Other files are loaded as text. */
const loaders: [RegExp, Loader][] = [
  [/\.(png|jpe?g|webp)$/i, loadImage],
  [/\.json$/i, loadJson],
];

/** Uses this loader for files whose names match. It takes precedence over earlier ones. */
export function addLoader(names: RegExp, loader: Loader): void {
  loaders.unshift([names, loader]);
}

export function loaderFor(path: string): Loader {
  const file = path.replace(/[?#].*$/, '');
  return loaders.find(([name]) => name.test(file))?.[1] ?? loadText;
}

export async function loadFont({ name, srcs, ranges }: FontDescriptor): Promise<void> {
  const load = async (path: string, index: number) => {
    const file = await request<ArrayBuffer>(path, 'arraybuffer');
    const face = new FontFace(name, file, { unicodeRange: ranges?.[index] ?? 'U+0-10FFFF' });
    document.fonts.add(face);
    await face.load().catch(() => {
      throw new LoadError(path, 415);
    });
  };
  await Promise.all(srcs.map(load));
}

import { ImageSource, Texture, type TextureSource } from 'pixi.js';

/** The loaded images, by path. */
class Textures {
  private readonly textures = new Map<string, Texture>();

  add(path: string, image: ImageBitmap | HTMLImageElement | HTMLCanvasElement): Texture {
    this.remove(path);
    const source = new ImageSource({ resource: image, alphaMode: 'premultiply-alpha-on-upload' }) as TextureSource;
    const texture = new Texture({ source, label: path });
    this.textures.set(path, texture);
    return texture;
  }

  get(path: string): Texture | undefined {
    return this.textures.get(path);
  }

  /** Frees the image's memory. Nodes that still show it keep their texture. */
  remove(path: string): void {
    this.textures.get(path)?.source.unload();
    this.textures.delete(path);
  }
}

export const textures = new Textures();

import { Node, Sprite, textures } from '../../../engine';

const SIZE = 120;

/** The picture of a player. One from afar takes the place of the usual face when it has come. */
export class Avatar extends Node {
  private face?: Node;

  constructor({ avatar = '', player }: { avatar?: string; player?: boolean }) {
    super();
    this.setContentSize(SIZE, SIZE);
    this.setAnchorPoint(0.5, 0.5);
    this.show(player ? '@main#frame#user_avatar' : '@main#frame#default_avatar');
    if (!/^https?:/.test(avatar)) return;
    const onLoaded = this.createListener(() => this.show(avatar));
    // Whose picture doesn't come keeps the usual face.
    loadPicture(avatar).then(onLoaded, (error) => console.log('Error loading avatar image!', error));
  }

  private show(source: string): void {
    this.face?.removeFromParent();
    this.face = new Sprite(source);
    this.face.setScale(SIZE / this.face.width, SIZE / this.face.height);
    this.face.setPosition(SIZE / 2, SIZE / 2);
    this.addChild(this.face);
  }
}

async function loadPicture(address: string): Promise<void> {
  if (textures.get(address)) return;
  const image = new Image();
  image.crossOrigin = 'anonymous';
  image.src = address;
  await image.decode();
  textures.add(address, image);
}

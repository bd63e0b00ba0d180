import { call, delay, Node, repeatForever, Sprite, type SpriteFrame, sequence, spriteFrames } from '../../../engine';
import { styleTable } from '../../core/styles/styles';
import { whenShow } from '../../core/whenShow';
import { quarvel } from '../../quarvel';
import { loadImage } from '../sprites/loadImage';
import { decodeAnimation } from './decodeAnimation';

/** A player with an avatar. */
export interface Portrait {
  id?: string | number;
  /** A URL or a link to an image in a bundle. */
  avatar?: string;
  player?: boolean;
  /** Replaces the default frame. */
  frame?: string;
}

/** Width of the frame's part that covers the image, on each side. */
export const avatarStyle = styleTable('Avatar', { x: 8, top: 8, bottom: 8 });

/** Seconds for each frame of an animated image. */
const FRAME_TIME = 0.075;
/** Placeholder images of social platforms. The game's own default image is used instead. */
const stubs = ['stub_128x128.gif', 'camera_200.png'];

const isAddress = (source: string) => /^(https?:)?\/\//.test(source);
const hostOf = (address: string) => address.split('/')[2];

/** Finds an image by its name in a profile, such as "#avatars/ios.png". This version of the game may lack it. */
function getImageSpriteFrame(name: string): SpriteFrame | undefined {
  const packedName = name.replaceAll('/', '-');
  return spriteFrames.get(name) ?? spriteFrames.get(packedName) ?? spriteFrames.get(packedName.replace('#', '#main-'));
}

/** A player's image with a frame. It shows the default image until the real one is loaded. */
export class Avatar extends Node {
  /** Loads images in advance. Failed ones are loaded again by their avatars. */
  static async preload(portraits: readonly Portrait[]): Promise<void> {
    const addresses = portraits.flatMap(({ avatar = '' }) => (isAddress(avatar) ? [avatar] : []));
    await Promise.allSettled(addresses.filter((address) => !address.includes('.gif')).map(loadImage));
  }

  private face: Sprite;
  /** The image that is shown or loading. */
  private source = '';
  /** True when the platform has been asked for a new URL. */
  private isRefreshed = false;

  constructor(private readonly portrait: Portrait) {
    super();
    const isOwn = portrait.player || portrait.id === quarvel.user.id;
    const frame = new Sprite(portrait.frame ?? `@avatar#frame#avatar_frame${isOwn ? '2' : ''}`);
    this.setContentSize(frame.width, frame.height);
    this.setAnchorPoint(0.5, 0.5);
    this.put(frame, {}, 1);
    this.face = this.addFace(new Sprite(`@main#frame#${isOwn ? 'user_avatar' : 'default_avatar'}`));
    const { avatar = '' } = portrait;
    if (avatar && !stubs.some((stub) => avatar.includes(stub))) this.setImage(avatar);
  }

  /** Replaces the image, once it is loaded and the avatar is visible. */
  setImage(source: string): void {
    if (source === this.source) return;
    this.source = source;
    const frame = source.startsWith('#') ? getImageSpriteFrame(source) : undefined;
    if (frame || source.startsWith('@')) this.show(frame ?? source);
    if (isAddress(source)) this.load(source);
  }

  private load(source: string): void {
    const showFrames = whenShow(
      this.createListener((frames: readonly string[]) => {
        if (source === this.source) this.play(frames);
      }),
    );
    const fail = this.createListener((error: unknown) => {
      console.log(source.includes('.gif') ? 'Cross-domain??' : 'Error loading avatar image!', error);
      this.refresh();
      // Another request for the same image tries again.
      if (source === this.source) this.source = '';
    });
    const load = source.includes('.gif') ? decodeAnimation(source) : loadImage(source).then(() => [source]);
    load.then(showFrames, fail);
  }

  private play(frames: readonly string[]): void {
    if (!frames[0]) return;
    this.show(frames[0]);
    const { face } = this;
    const steps = frames.flatMap((frame) => [call(() => face.setSpriteFrame(frame)), delay(FRAME_TIME)]);
    if (frames.length > 1) face.runAction(repeatForever(sequence(...steps)));
  }

  private show(source: string | SpriteFrame): void {
    this.face.removeFromParent();
    this.face = this.addFace(new Sprite(source));
  }

  /** Scales the image to the opening of the frame, regardless of its proportions. */
  private addFace(face: Sprite): Sprite {
    const { x, top, bottom } = avatarStyle;
    face.setScale((this.width - 2 * x) / face.width, (this.height - top - bottom) / face.height);
    face.setPosition(this.width / 2, (this.height + bottom - top) / 2);
    this.addChild(face);
    return face;
  }

  /** Facebook's image URLs expire. Requests a new one and sends it to our server for other players. */
  private refresh(): void {
    const { social, config, restClient } = quarvel;
    const { portrait, source } = this;
    const { id } = portrait;
    const isRefreshable = config.portraitHost && hostOf(source) === config.portraitHost;
    if (this.isRefreshed || id === undefined || !isRefreshable) return;
    if (!social.hasFacebookIds || !social.isLoggedIn()) return;
    this.isRefreshed = true;
    const receive = this.createListener((address: string) => this.setImage(address));
    social.aboutUser(String(id), ({ picture }) => {
      const avatar = picture?.data?.url;
      if (!avatar) return;
      receive(avatar);
      const fail = () => console.log(`Failed updating user avatar: ${avatar}`);
      restClient.post(`/info/${encodeURIComponent(id)}`, { avatar }, undefined, fail);
    });
  }
}

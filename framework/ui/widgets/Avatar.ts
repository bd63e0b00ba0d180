import { call, delay, Node, repeatForever, Sprite, sequence, textures } from '../../../engine';
import { styleTable } from '../../core/styles/styles';
import { whenShow } from '../../core/whenShow';
import { quarvel } from '../../quarvel';
import { decodeAnimation } from './decodeAnimation';

/** Somebody whose picture is shown. */
export interface Portrait {
  id?: string | number;
  /** An address, or a picture of a bundle. */
  avatar?: string;
  player?: boolean;
  /** In place of the usual frame. */
  frame?: string;
}

/** How much of the frame lies over the picture at each side. */
export const avatarStyle = styleTable('Avatar', { x: 8, top: 8, bottom: 8 });

/** Seconds that each picture of an animated one stays. */
const FRAME_TIME = 0.075;
/** What social platforms give for those who have no picture: our own face is nicer. */
const stubs = ['stub_128x128.gif', 'camera_200.png'];

const isAddress = (source: string) => /^(https?:)?\/\//.test(source);
const isPicture = (source: string) => /^[@#]/.test(source);

/** The framed picture of a player. One from afar takes the place of the usual face when it has come. */
export class Avatar extends Node {
  /** Fetches pictures ahead; those that don't come are left to their avatars. */
  static async preload(portraits: readonly Portrait[]): Promise<void> {
    const addresses = portraits.flatMap(({ avatar = '' }) => (isAddress(avatar) ? [avatar] : []));
    await Promise.allSettled(addresses.filter((address) => !address.includes('.gif')).map(loadPicture));
  }

  private face: Sprite;
  /** What is on its way, or shown. */
  private source = '';
  /** The platform has been asked where the picture is now. */
  private isRefreshed = false;

  constructor(private readonly portrait: Portrait) {
    super();
    const isOwn = portrait.player || portrait.id === quarvel.user.id;
    const frame = new Sprite(portrait.frame ?? `@avatar#frame#avatar_frame${isOwn ? '2' : ''}`);
    this.setContentSize(frame.width, frame.height);
    this.setAnchorPoint(0.5, 0.5);
    frame.setPosition(this.width / 2, this.height / 2);
    this.addChild(frame, 1);
    this.face = this.put(new Sprite(`@main#frame#${isOwn ? 'user_avatar' : 'default_avatar'}`));
    const { avatar = '' } = portrait;
    if (avatar && !stubs.some((stub) => avatar.includes(stub))) this.setImage(avatar);
  }

  /** Shows another picture, as soon as it has come and the player looks. */
  setImage(source: string): void {
    if (source === this.source) return;
    this.source = source;
    if (isPicture(source)) this.show(source);
    if (isAddress(source)) this.load(source);
  }

  private load(source: string): void {
    const showFrames = whenShow(
      this.createListener((frames: readonly string[]) => {
        if (source === this.source) this.play(frames);
      }),
    );
    const fail = this.createListener((error: unknown) => {
      console.log('Error loading avatar image!', error);
      this.refresh();
    });
    const load = source.includes('.gif') ? decodeAnimation(source) : loadPicture(source).then(() => [source]);
    load.then(showFrames, fail);
  }

  private play(frames: readonly string[]): void {
    if (!frames[0]) return;
    this.show(frames[0]);
    const { face } = this;
    const steps = frames.flatMap((frame) => [call(() => face.setSpriteFrame(frame)), delay(FRAME_TIME)]);
    if (frames.length > 1) face.runAction(repeatForever(sequence(...steps)));
  }

  private show(source: string): void {
    this.face.removeFromParent();
    this.face = this.put(new Sprite(source));
  }

  /** It fills the window of the frame, whatever its own shape is. */
  private put(face: Sprite): Sprite {
    const { x, top, bottom } = avatarStyle;
    face.setScale((this.width - 2 * x) / face.width, (this.height - top - bottom) / face.height);
    face.setPosition(this.width / 2, (this.height + bottom - top) / 2);
    this.addChild(face);
    return face;
  }

  /** Addresses of pictures at Facebook run out: it knows the new one, which the others' devices get from our server. */
  private refresh(): void {
    const { social, config, restClient } = quarvel;
    const { portrait, source } = this;
    const { id } = portrait;
    const isRefreshable = config.portraitHost && source.includes(config.portraitHost);
    if (this.isRefreshed || id === undefined || !isRefreshable || !social.isLoggedIn()) return;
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

async function loadPicture(address: string): Promise<void> {
  if (textures.get(address)) return;
  const image = new Image();
  image.crossOrigin = 'anonymous';
  image.src = address;
  await image.decode();
  textures.add(address, image);
}

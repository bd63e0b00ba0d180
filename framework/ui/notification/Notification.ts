import { director, Sprite } from '../../../engine';
import { Messages } from '../../core/Messages';
import { findSource } from '../../core/platform/sources';
import { withTimeLimit } from '../../core/time/withTimeLimit';
import { quarvel } from '../../quarvel';
import { loadImage } from '../sprites/loadImage';
import { type NotificationOptions, NotificationView, notificationStyle } from './NotificationView';

/** Time after which a message appears without its picture. */
const PICTURE_TIMEOUT_MS = 3000;
const PICTURE_SCALE = 0.6;

interface MessageOptions extends NotificationOptions {
  /** URL of an image to show beside the text. The message waits until the image is loaded or has failed. */
  picture?: string;
  /** Link of a loaded image to show beside the text. */
  frame?: string;
  /** True to keep the message when the window is resized. */
  leaveOnResize?: boolean;
}

/** Shows short messages, one at a time: a new message replaces the visible one. */
export class Notification {
  private view?: NotificationView;
  private leaveOnResize = false;

  /** Shows a text or message key. In a new player's first tutorial, the message waits for its texture. */
  create(message: string, { picture, frame, leaveOnResize = false, ...options }: MessageOptions = {}): void {
    if (picture) {
      const show = (image?: Sprite) => this.create(message, { ...options, leaveOnResize, image });
      createPicture(picture).then(show, () => show());
      return;
    }
    const { scene } = director;
    const canBeRead = scene && quarvel.allInitialized && Messages.isInitialized() && !quarvel.scenes.isLoaderScene();
    if (!canBeRead || !message || findSource().playableAd) return;
    if (frame) options.image = createImage(frame);
    const { lateSheets } = quarvel.bundleLoader;
    if (lateSheets.areMissing()) {
      lateSheets.whenHere(() => this.create(message, { ...options, leaveOnResize }));
      return;
    }
    this.leaveOnResize = leaveOnResize;
    if (this.view?.parent !== scene) {
      this.view = new NotificationView();
      scene.addChild(this.view, notificationStyle.zOrder);
    }
    this.view.setMessage(message, options);
  }

  remove({ onResize = false } = {}): void {
    if (!onResize || !this.leaveOnResize) this.view?.removeFromParent();
  }
}

async function createPicture(address: string): Promise<Sprite> {
  await withTimeLimit(loadImage(address), PICTURE_TIMEOUT_MS);
  return createImage(address);
}

function createImage(link: string): Sprite {
  const image = new Sprite(link);
  image.setScale(PICTURE_SCALE);
  return image;
}

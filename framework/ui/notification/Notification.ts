import { director } from '../../../engine';
import { Messages } from '../../core/Messages';
import { quarvel } from '../../quarvel';
import { type NotificationOptions, NotificationView, notificationStyle } from './NotificationView';

/** Shows short messages, one at a time. A message that would replace an unread one is dropped. */
export class Notification {
  private view?: NotificationView;
  private leaveOnResize = false;

  /** Shows a text or message key. With `leaveOnResize`, it stays when the window is resized. */
  create(
    message: string,
    { leaveOnResize = false, ...options }: NotificationOptions & { leaveOnResize?: boolean } = {},
  ): void {
    const { scene } = director;
    const canBeRead = scene && quarvel.allInitialized && Messages.isInitialized() && !quarvel.scenes.isLoaderScene();
    if (!canBeRead || !message || quarvel.config.source === 'playable') return;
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

import { backOut, ease, moveTo, Node, type Point, scaleTo } from '../../../../engine';
import { styleTable } from '../../../core/styles/styles';
import { levels } from '../../../levelsNamespace';
import { quarvel } from '../../../quarvel';
import { Window } from '../../../ui/window/Window';
import { InviteComponent } from '../../windows/parts/InviteComponent';
import { FriendRequestView, friendRequestViewStyle } from '../views/FriendRequestView';

export const friendRequestsWindowStyle = styleTable('FriendRequestsWindow', {
  /** Vertical gap between rows. */
  margin: 15,
  /** Seconds in which rows change places. */
  moveTime: 0.3,
});

/** Lists the open requests, four at a time. It closes with the last one. */
export class FriendRequestsWindow extends Window {
  static readonly MAX_SHOW_REQUESTS = 4;

  private readonly content = new Node();
  /** The visible rows, from top to bottom, and those that wait for a free place. */
  private shown: FriendRequestView[] = [];
  private pending: FriendRequestView[] = [];
  /** The offer to log in, while the player isn't logged in. */
  private login?: Node;

  protected override listBundles(): string[] {
    return ['social_buttons'];
  }

  protected override onWindowLoaded(): void {
    levels.friendRequests.markSeen();
    this.createViews();
    super.onWindowLoaded({
      name: 'friendrequestswindow',
      content: this.content,
      noBackground: true,
      onClose: () => quarvel.toolbar.updateItems(),
    });
    const prompt = InviteComponent(this);
    if (!quarvel.social.isLoggedIn()) this.login = prompt;
  }

  private createViews(): void {
    const { width, height } = friendRequestViewStyle;
    const { margin } = friendRequestsWindowStyle;
    const views = levels.friendRequests.notProcessed.map(
      (request) => new FriendRequestView(request, (view) => this.onRemoved(view)),
    );
    this.shown = views.slice(0, FriendRequestsWindow.MAX_SHOW_REQUESTS);
    this.pending = views.slice(FriendRequestsWindow.MAX_SHOW_REQUESTS);
    this.content.setContentSize2(width, this.shown.length * (height + margin) - margin);
    for (const view of views) this.content.addChild(view);
    for (const [index, view] of this.shown.entries()) {
      const { x, y } = this.findPlace(index);
      view.setPosition(x, y);
    }
    for (const view of this.pending) view.visible = false;
  }

  /** Returns the place of a visible row. The lowest row keeps its place when others are removed. */
  private findPlace(index: number): Point {
    const { width, height } = friendRequestViewStyle;
    const rowsBelow = this.shown.length - 1 - index;
    return { x: width / 2, y: height / 2 + rowsBelow * (height + friendRequestsWindowStyle.margin) };
  }

  /** Moves the rows above the removed one down, and shows the next request at the top. */
  private onRemoved(view: FriendRequestView): void {
    // Sending a present logs the player in first.
    if (quarvel.social.isLoggedIn()) this.login?.removeFromParent();
    // The player may have answered a waiting request on another device.
    this.pending = this.pending.filter((row) => row !== view);
    if (!this.shown.includes(view)) return;
    const next = this.pending.shift();
    this.shown = [...(next ? [next] : []), ...this.shown.filter((row) => row !== view)];
    const { moveTime } = friendRequestsWindowStyle;
    for (const [index, row] of this.shown.entries()) {
      const { x, y } = this.findPlace(index);
      if (row === next) row.setPosition(x, y);
      else row.runAction(moveTo(moveTime, x, y));
    }
    if (next) {
      next.visible = true;
      next.setScale(0);
      next.runAction(ease(scaleTo(moveTime, 1), backOut));
    } else if (this.shown.length === 0) this.close();
  }
}

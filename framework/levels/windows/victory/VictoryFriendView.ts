import { Node } from '../../../../engine';
import { popIn } from '../../../ui/effects/popIn';
import { Avatar, type Portrait } from '../../../ui/widgets/Avatar';

/** A friend's portrait on the victory window of games that show the best players of a level. `place` counts from 0. */
export class VictoryFriendView extends Node {
  constructor(
    portrait: Portrait,
    private readonly place: number,
  ) {
    super();
    const avatar = new Avatar(portrait);
    this.setContentSize2(avatar);
    this.setAnchorPoint2();
    this.put(avatar);
  }

  /** Lets the portrait grow into view, the first place first. */
  showAnimation(): void {
    popIn(this, { delay: 0.75 + this.place / 4, duration: 0.25 });
  }
}

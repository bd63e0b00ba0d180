import type { Friend } from '../../../social/FriendsCache';
import { Avatar } from '../../../ui/widgets/Avatar';
import { levelViewStyle } from '../levelViewStyle';

/** A friend beside the level that they have reached. */
export class PlayerView extends Avatar {
  readonly id: string;

  constructor(friend: Friend, { isLeft, levelNo }: { isLeft?: boolean; levelNo: number }) {
    super(friend);
    this.id = friend.id;
    const side = isLeft === undefined ? '' : isLeft ? 'Left' : 'Right';
    const { avatars } = levelViewStyle;
    const place = avatars[`PlayerView${side}${levelNo}`] ?? avatars[`PlayerView${side}`] ?? avatars.PlayerView;
    if (place) this.setPosition(place.x, place.y);
    if (place?.scale) this.setScale(place.scale);
  }
}

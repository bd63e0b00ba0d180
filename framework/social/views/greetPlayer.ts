import { Messages } from '../../core/Messages';
import { quarvel } from '../../quarvel';
import { Avatar } from '../../windows/table/Avatar';

const HEIGHT = 80;

/** Says hello to the player by his name, beside his picture. */
export function greetPlayer(userName: string): void {
  const { friends, notification } = quarvel;
  const { avatar } = friends.getPlayer();
  const image = avatar ? new Avatar({ avatar, player: true }) : undefined;
  image?.setScale(HEIGHT / image.height);
  notification.create(Messages.get('SocialManager.Welcome', { userName }), { image });
}

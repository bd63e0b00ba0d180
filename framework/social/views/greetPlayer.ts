import { Messages } from '../../core/Messages';
import { quarvel } from '../../quarvel';
import { Avatar } from '../../ui/widgets/Avatar';

const HEIGHT = 100;

/** Shows a welcome message with the player's name and picture. */
export function greetPlayer(userName: string): void {
  const { bundleLoader, friends, notification } = quarvel;
  const player = friends.getPlayer();
  const greet = (image?: Avatar) => {
    image?.setScale(HEIGHT / image.height);
    notification.create(Messages.get('SocialManager.Welcome', { userName }), { image });
  };
  const greetWithPicture = async () => {
    await Avatar.preload([player]);
    greet(new Avatar(player));
  };
  if (player.avatar) bundleLoader.loadBundle('avatar', { onSuccess: greetWithPicture, onFailure: () => greet() });
  else greet();
}

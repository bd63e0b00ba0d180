import { Messages } from '../../core/Messages';
import { quarvel } from '../../quarvel';
import { Avatar } from '../../ui/widgets/Avatar';

const HEIGHT = 100;

/** Says hello to the player by his name, beside his picture where he has one. */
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

import { quarvel } from '../quarvel';

/** Shows a present that the player has accepted in the support chat. It is paid when its window closes. */
export function showChatPresents(control: readonly string[] = []): void {
  const { metha, chatPresents } = quarvel;
  metha.display({
    focus: 'chatPresentsWindow',
    control,
    action: (next) => {
      const finish = () => {
        quarvel.chatPresents = undefined;
        next();
      };
      metha.showWindow('RewardWindow', chatPresents)(finish);
    },
  });
}

import { Random } from '../../core/Random';
import { quarvel } from '../../quarvel';
import { Button } from '../../ui/buttons/Button';
import { throttles } from '../../ui/pointer/throttles';

/** Ways to double a reward; the numbers are those of the analytics events. */
const DOUBLE_SHARE = 0;
const DOUBLE_INVITE = 1;
const DOUBLE_AD = 2;

/** Returns the ways that are possible now. Adverts are in the list twice, to be drawn twice as often. */
function listWays(): number[] {
  const { flags, social, rewardedAdsManager } = quarvel;
  const canInvite = social.isLoggedIn() && !flags.noviral;
  return [
    ...(canInvite ? [DOUBLE_INVITE] : []),
    ...(canInvite && !flags.noshares ? [DOUBLE_SHARE] : []),
    ...(rewardedAdsManager.isAvailable('rewarded') ? [DOUBLE_AD, DOUBLE_AD] : []),
  ];
}

/** Creates a button that doubles the reward of a window for an invitation, a post or an advert; nothing without any. */
export function createDoubleButton(onEarned: () => void): Button | undefined {
  const way = Random.mathChoose(listWays());
  if (way === undefined) return undefined;
  const earn = () => {
    quarvel.eventLogger.logEvent(`daily_bonus_double_${way}`);
    if (way === DOUBLE_AD) quarvel.playSession.inc('rewarded_dailybonus_1');
    onEarned();
  };
  const button = new Button({
    width: 250,
    height: 100,
    button_images: Button.Images.button_blue,
    text: 'messages:PeriodicBonus.DoubleRewardButton.Text',
    clickThrottle: throttles.SOCIAL_CLICK_THROTTLE,
    onClicked: () => {
      const { social, rewardedAdsManager } = quarvel;
      if (way === DOUBLE_AD) rewardedAdsManager.playRewarded(earn);
      else if (way === DOUBLE_INVITE) social.inviteFriendsWindow(earn);
      else social.shareInvitation(earn);
    },
  });
  return Object.assign(button, { postsShare: way === DOUBLE_SHARE });
}

import type { Reward } from '../data/rewards/Reward';
import { quarvel } from '../quarvel';
import type { RewardWindowOptions } from '../windows/reward/RewardWindow';

/**
 * A reward from outside the running game: a purchase, or a gift of the support team, a portal or a link. Its giver
 * keeps it until the player has taken it, so that an interrupted window loses nothing.
 */
export interface WaitingReward {
  /** Missing for products without one, such as a subscription. */
  reward?: Reward;
  /** Shows the reward; it is paid when the window closes. */
  open(): void;
}

/** Counters that rewards fly to. */
const counters: Partial<Record<keyof Reward, string>> = {
  gold: 'MenuBarGoldItem',
  lives: 'MenuBarLivesItem',
  energy: 'MenuBarLivesItem',
  coins: 'MenuBarCoinsItem',
  wands: 'MenuBarWandsItem',
  worker: 'MenuBarWorkersItem',
  exp: 'MenuBarGameLevelItem',
};

/** Rewards that only the main scene can pay. */
const mainSceneRewards = ['coins', 'exp', 'rubies', 'unit', 'wands', 'worker'] satisfies (keyof Reward)[];

const listRewards = (): WaitingReward[] => [
  ...quarvel.payments.listRewards(),
  ...quarvel.chat.listRewards(),
  ...quarvel.communityManager.listRewards(),
  ...(quarvel.social.listRewards?.() ?? []),
];

/** True when all of the reward can be paid in the player's scene. The support chat has neither counters nor a game. */
function canPayHere({ reward = {} }: WaitingReward): boolean {
  const { environment } = quarvel;
  if (environment.isMainScene()) return true;
  return !environment.isChatScene() && !mainSceneRewards.some((kind) => reward[kind]);
}

/** True when a reward waits that can be paid in the player's scene. */
export const hasReward = (): boolean => listRewards().some(canPayHere);

/** Shows the waiting rewards that can be paid here, until one of them takes the focus. */
export function showRewards(): void {
  for (const waiting of listRewards()) {
    if (quarvel.metha.isFocused()) return;
    if (canPayHere(waiting)) waiting.open();
  }
}

/**
 * Call it when a reward arrives. It opens at once if nothing else holds the focus, or only the flow that has asked for
 * it; else as soon as the focus is free.
 */
export function announceReward(waiting?: WaitingReward, askedBy: string | false = false): void {
  const { metha } = quarvel;
  if (waiting && askedBy && metha.focus === askedBy && canPayHere(waiting)) waiting.open();
  else metha.trigger();
}

/** Opens the reward window with the counters that the reward changes, in the running flow or in a new one. */
export function showReward(focus: string, options: RewardWindowOptions): void {
  const control = Object.keys(options.reward).flatMap((kind) => counters[kind as keyof Reward] ?? []);
  quarvel.metha.openWindow({ focus, control }, 'RewardWindow', options);
}

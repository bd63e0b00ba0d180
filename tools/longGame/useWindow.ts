/*
 * Stands in for the player's clicks when the game opens a window. `useWindow` picks the action by
 * window name, and other names do nothing. Rewards from windows and quests go through `receive`,
 * which credits amounts and creates units directly.
 */
import type { Reward } from '../../framework/data/rewards/Reward';
import type { UnitsShop } from '../../merge/economy/market/UnitsShop';
import type { Chest } from '../../merge/model/components/Chest';
import type { MakesOrder } from '../../merge/model/components/MakesOrder';
import type { Quest } from '../../merge/progression/quests/Quest';
import type { Diary } from './Diary';
import type { Hand } from './Hand';
import type { Trader } from './Trader';

/** Handles a window as a player would, including what happens when it closes. */
export function useWindow(
  { hand, trader, diary }: { hand: Hand; trader: Trader; diary: Diary },
  name: string,
  [subject, done]: unknown[],
): void {
  const { game } = hand;
  if (name === 'OpenChestWindow') (subject as Chest).open();
  if (name === 'OrdersWindow') (subject as MakesOrder | undefined)?.cook();
  if (name === 'UnitsShopWindow') {
    trader.shop(subject as number);
    // Follows the shopping, because it handles the units that the purchases left in the cart.
    leaveStall(hand, game.unitsShop[subject as number]!);
  }
  if (name === 'RewardWindow') {
    const { reward, onTaken } = subject as { reward: Reward; onTaken?: () => void };
    receive(hand, reward);
    onTaken?.();
  }
  if (name !== 'FinishQuestWindow') return;
  const { id, config } = subject as Quest;
  // A quest without a prize passes an empty reward, which adds nothing. The window's callback runs
  // only after the prize is paid.
  receive(hand, config.prize ?? {});
  (done as () => void)();
  diary.finishQuest(id);
}

/** Pays a reward at once and puts its units on the island. */
export function receive({ game }: Hand, { unit, ...amounts }: Reward): void {
  for (const [kind, amount] of Object.entries(amounts)) game.addReward(kind, amount as number);
  // Accepts one unit, a list or none: a single unit becomes a list of one, and a missing one an
  // empty list. An entry without an amount counts as 1.
  for (const { code, stage, amount = 1 } of [unit ?? []].flat())
    game.addUnits(Array.from({ length: amount }, () => game.createUnit({ code, stage })));
}

function leaveStall({ game }: Hand, stall: UnitsShop): void {
  // Without views, the units have no starting point.
  stall.processCartUnits(undefined as never);
  if (game.tutorial.getCurrentStepType() === 'buyfreeunit') game.tutorial.finishAll();
}

import type { Move } from '../../progression/hints/Move';
import type { Chest } from '../components/Chest';
import type { MakesOrder } from '../components/MakesOrder';
import { pressBuild } from './pressBuild';
import type { TestWorld } from './TestWorld';

/** Makes the move that a hint shows. */
export function followHint(world: TestWorld, { cells = [], unitView, fogView }: Move): void {
  const { map, workers } = world.game;
  const [start, target] = cells;
  if (!start) throw new Error('The hint has no cell');
  const { x, y } = start;
  const unit = map.getUnit(x, y);
  const actions = unit?.getInfo()?.actions;
  if (target) world.drag(x, y, target.x, target.y);
  else if (fogView) map.getFog(x, y)?.fogBlock?.open();
  else if (unitView?.includes('energy')) actions?.energy?.action();
  else if (unitView?.includes('build')) pressBuild(unit);
  else if (unitView?.includes('speedup')) workers.findAssigned(unit)?.speedUp();
  else world.tap(x, y);
}

/** Does in a window what the tutorial asks for. */
export function useWindow(
  world: TestWorld,
  name: string,
  { subject, done }: { subject: unknown; done: unknown },
): void {
  if (name === 'OrdersWindow') (subject as MakesOrder).cook();
  if (name === 'OpenChestWindow') (subject as Chest).open();
  if (name !== 'FinishQuestWindow') return;
  world.game.addReward('exp', 20, { x: 0, y: 0 });
  (done as () => void)();
}

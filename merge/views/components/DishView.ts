import type { Dish } from '../../model/components/Dish';
import type { UnitView } from '../units/UnitView';

/** A dish opens like a chest. */
export function DishView(dish: Dish, unitView: UnitView): void {
  dish.openAnimation = () => unitView.playAppearance();
}

import type { Dish } from '../../model/components/Dish';
import type { UnitView } from '../units/UnitView';

/** Plays the opening animation of a dish, the same as a chest's. */
export function DishView(dish: Dish, unitView: UnitView): void {
  dish.openAnimation = () => unitView.playAppearance();
}

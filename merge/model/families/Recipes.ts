import type { UnitKind } from '../UnitRecord';

/** A hero's order: ingredients, and the prizes paid for them. */
export interface Recipe {
  /** Saved with the hero. */
  code: string;
  /** Player level from which heroes order it. */
  level: number;
  time: string;
  /** Amount of each ingredient, in display order. */
  ingredients: Readonly<Record<string, number>>;
  /** Soldiers first, the highest stages before others: small views show only the first prize. */
  prize: readonly UnitKind[];
}

const recipe = (
  code: string,
  level: number,
  time: string,
  ingredients: Recipe['ingredients'],
  prize: Recipe['prize'],
): Recipe => ({ code, level, time, ingredients, prize });

const wands0: UnitKind = { code: 'wands', stage: 0 };
const wands1: UnitKind = { code: 'wands', stage: 1 };
const coins0: UnitKind = { code: 'coins', stage: 0 };
const coins1: UnitKind = { code: 'coins', stage: 1 };

/**
 * All recipes. The first one is used when no other is free. A recipe's index is also the stage of its dish in the
 * family `dishes`, so add new ones at the end.
 */
export const Recipes: readonly Recipe[] = [
  recipe('icecream', 1, '10 seconds', { wheat: 2 }, [wands0, coins1]),
  recipe('cookies', 4, '45 seconds', { candies: 2 }, [wands0, coins0, coins0]),
  recipe('gingerbread', 4, '90 seconds', { candies: 2, wheat: 3 }, [wands0, coins0, coins0]),
  recipe('croissant', 5, '15 minutes', { candies: 3, wheat: 4 }, [wands0, wands0, coins0]),
  recipe('caramelpie', 6, '5 minutes', { candies: 2, wheat: 2 }, [wands0, coins0]),
  recipe('bakedapple', 7, '5 minutes', { apple: 4 }, [wands0, coins0]),
  recipe('applejam', 7, '15 minutes', { apple: 5, wheat: 2 }, [wands1, coins0]),
  recipe('caramelapple', 8, '10 minutes', { apple: 4, wheat: 2 }, [wands0, wands0, coins0, coins0]),
  recipe('applepie', 8, '25 minutes', { candies: 6, apple: 2, wheat: 2 }, [wands1, wands0, coins1]),
  recipe('strawberryjuice', 9, '5 minutes', { strawberry: 4 }, [wands0, coins0]),
  recipe('strawberrycake', 9, '30 minutes', { candies: 4, wheat: 3, strawberry: 5 }, [wands1, wands1, coins1, coins0]),
  recipe('salad', 10, '18 minutes', { candies: 2, strawberry: 6 }, [wands1, coins0, coins0]),
  recipe('bubblegum', 11, '20 minutes', { wheat: 6, apple: 3 }, [wands1, coins1]),
  recipe('granola', 12, '20 minutes', { candies: 4, apple: 5 }, [wands1, coins1]),
  recipe('strawberrypie', 12, '15 minutes', { strawberry: 4, candies: 3 }, [wands1, coins0]),
  recipe('mushroomcnacks', 13, '5 minutes', { mushrooms: 2, wheat: 3 }, [wands0, coins0]),
  recipe('mintcookies', 13, '18 minutes', { mushrooms: 2, candies: 2, apple: 3 }, [wands1, coins0, coins0]),
  recipe('stage18', 14, '30 minutes', { wheat: 4, apple: 3, strawberry: 2 }, [wands1, wands0, coins1, coins0]),
  recipe('stage19', 15, '15 minutes', { mushrooms: 2, strawberry: 2, apple: 2 }, [wands1, coins0]),
  recipe('stage20', 16, '20 minutes', { mushrooms: 2, candies: 3, corn: 4 }, [wands0, wands0, coins0, coins0]),
];

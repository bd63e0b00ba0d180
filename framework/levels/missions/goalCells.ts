/** A kind of cell that match-3 levels ask for, from a level on. */
export interface GoalCell {
  /** Level, counted from 0 across episodes. */
  level: number;
  code: string;
  /** Part of the icon's name. */
  icon: string;
  /** Goals by place in the set. */
  goals: Record<number, number>;
}

const cell = (level: number, code: string, icon: string, ...goals: (number | undefined)[]): GoalCell => ({
  level,
  code,
  icon,
  goals: Object.fromEntries(Object.entries(goals).filter((entry): entry is [string, number] => !!entry[1])),
});

/** Sorted by level. Tasks ask only for cells of levels that the player has still to reach. */
export const goalCells: readonly GoalCell[] = [
  cell(16, 'cell_fish', 'fish', undefined, 20, 50),
  cell(23, 'flower_cell', 'flower', 10, 50, 150),
  cell(31, 'nut_cell_0', 'nut', 20, 100, 300),
  cell(76, '!', 'mark', 20, 100, 300),
  cell(91, 'mouse_cell', 'mouse', undefined, 5, 15),
  cell(151, '@', 'ice', 30, 150, 500),
  cell(181, 'dragon_cell', 'dragon', undefined, 5, 15),
  cell(196, 'cookie_man', 'cookieman', undefined, 20, 50),
  cell(376, 'cake_cell', 'cake', undefined, 50, 150),
  cell(406, 'muffin_goal_cell', 'muffin', 20, 100, 300),
  cell(526, 'waffle', 'waffles', 20, 100, 300),
  cell(616, 'lollipop', 'lollipop', 20, 100, 300),
  cell(706, 'dog_cell', 'dog', undefined, 5, 15),
  cell(736, 'truffle', 'truffle', 10, 50, 150),
  cell(766, 'color_cookie_man', 'colorcookieman', 20, 100, 300),
];

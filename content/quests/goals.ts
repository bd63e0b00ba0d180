/** Goals and rewards of the quests: the goal (or the range that it is drawn from), experience and coins. */
export interface QuestGoal {
  goal: number | [smallest: number, largest: number];
  prize: { exp: number; coins: number };
}

type Row = [goal: QuestGoal['goal'], exp: number, coins: number];

const scripted: Record<string, Row> = {
  wheat_3: [1, 20, 15],
  dishes_0: [1, 50, 5],
  woodsource_1_0: [3, 20, 25],
  woodsource_1_1: [2, 55, 15],
  candies_4: [5, 50, 5],
  wheat_4: [11, 50, 5],
  dragonisland_1: [1, 50, 5],
  woodgenerator_1: [1, 50, 25],
  woodgenerator_2: [1, 100, 40],
  fruitshop_0: [3, 50, 10],
  resourceshop_0: [3, 50, 10],
  discountshop_0: [3, 50, 10],
};

const repeated: Record<string, Row> = {
  r_collectfruit: [[6, 12], 50, 5],
  r_createfruit: [[1, 2], 15, 10],
  r_bonusmerge: [[3, 6], 50, 10],
  r_open_freechest: [3, 50, 5],
  r_open_herochest: [[1, 3], 125, 10],
  r_open_randomchest: [[5, 10], 50, 5],
  r_use_randomcastle: [2, 50, 5],
  r_use_randommine: [[5, 10], 50, 5],
  r_builditems: [[15, 30], 50, 10],
};

/** Heroes and the magic plant: the goal is one unit, and each stage pays more than the one before. */
const growingExperience = [20, 25, 50, 75, 100, 125, 150, 175, 200, 225];
const growingCoins = [5, 5, 5, 5, 5, 10, 10, 10, 10, 15];

const heroes: Record<string, Row> = {
  ...ladder('king', [
    [1, 25, 10],
    [1, 50, 100],
    [1, 50, 5],
  ]),
  ...ladder('bear', [
    [1, 20, 5],
    [1, 25, 5],
    [1, 50, 100],
    [1, 75, 5],
    [1, 100, 5],
    [1, 125, 5],
  ]),
  ...ladder('elf', growing(7)),
  ...ladder('warlock', growing(8)),
  ...ladder('troll', growing(9)),
  ...ladder('magicplant', growing(8)),
  ...ladder('knight', growing(10)),
};

/** Resources: the goal is three units of the first stage, two of the others, and one castle at the end. */
const resources: Record<string, Row> = {
  ...ladder('wood', [
    [3, 50, 10],
    [2, 20, 15],
    [2, 30, 100],
    [2, 100, 5],
    [2, 100, 10],
    [2, 150, 10],
    [2, 200, 10],
  ]),
  wood_9: [1, 500, 150],
  ...ladder('stone', building(8)),
  stone_10: [1, 500, 150],
  ...ladder('wagon', building(8)),
  wagon_10: [1, 500, 150],
  ...ladder('bamboo', building(8)),
  bamboo_10: [1, 200, 10],
  ...ladder('sapphire', building(9)),
  sapphire_11: [1, 225, 15],
};

function growing(stages: number): Row[] {
  return Array.from({ length: stages }, (_, i) => [1, growingExperience[i]!, growingCoins[i]!]);
}

function building(stages: number): Row[] {
  return Array.from({ length: stages }, (_, i) => [i === 0 ? 3 : 2, growingExperience[i]!, growingCoins[i]!]);
}

/** Rows for the stages of a family, from stage 1 upwards. */
function ladder(family: string, rows: Row[]): Record<string, Row> {
  return Object.fromEntries(rows.map((row, i) => [`${family}_${i + 1}`, row]));
}

export const questGoals: Record<string, QuestGoal> = Object.fromEntries(
  Object.entries({ ...scripted, ...repeated, ...heroes, ...resources }).map(([id, [goal, exp, coins]]) => [
    id,
    { goal, prize: { exp, coins } },
  ]),
);

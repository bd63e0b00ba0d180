/*
 * Guards against drift between the two tables that are keyed by quest id, in both directions: an
 * id that only one of them has makes the test fail.
 */
import { expect, test } from 'vitest';
import { QuestsConfig } from '../../merge/progression/quests/QuestsConfig';
import { questGoals } from './goals';

test('the tables of quests and of their goals have the same ids', () => {
  // Both lists are sorted because toEqual compares arrays by position, while Object.keys follows
  // the order in which the entries were written. The tables may therefore list their quests in
  // different orders.
  expect(Object.keys(questGoals).sort()).toEqual(Object.keys(QuestsConfig).sort());
});

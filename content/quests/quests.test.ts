import { expect, test } from 'vitest';
import { QuestsConfig } from '../../merge/progression/quests/QuestsConfig';
import { questGoals } from './goals';

test('every quest of the game has its goal and its prize, and none is left over', () => {
  expect(Object.keys(questGoals).sort()).toEqual(Object.keys(QuestsConfig).sort());
  expect(Object.keys(QuestsConfig)).toHaveLength(117);
});

import { expect, test } from 'vitest';
import { ComicsPlayer } from './ComicsPlayer';

test('each image lasts its number of dialogue stages, and the last one stays', () => {
  const shown: string[] = [];
  const figure = {
    setIdle: (name: string) => void shown.push(name),
    setAnimationAndIdleAfter: (first: string, idle: string) => void shown.push(`${first}, ${idle}`),
  };
  const stages = [
    { idleAnimation: 'sea', dialogueStages: 2 },
    { showAnimation: 'land', idleAnimation: 'beach' },
  ];
  const player = new ComicsPlayer(stages, figure);
  const counts = [1, 2, 3, 4].map(() => {
    player.onChangeStage();
    return shown.length;
  });
  expect([counts, shown]).toEqual([
    [1, 1, 2, 2],
    ['sea', 'land, beach'],
  ]);
});

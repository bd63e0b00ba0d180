import { expect, test } from 'vitest';
import { planRocketFlight } from './planRocketFlight';

const stop = (x: number, y: number) => ({ cell: { x, y }, place: { x: 100 * x, y: -100 * y } });
const field = { columns: 8, cellSize: 100, flyUp: 150 };

test.each([
  ['over a long way it flies above both cells', stop(1, 3), stop(5, 2), [100, -50], [500, -50]],
  ['two rows down, it comes in from the middle', stop(1, 0), stop(2, 2), [100, 150], [400, 150]],
  ['from the right half, the middle is on its left', stop(6, 0), stop(6, 2), [600, 150], [400, 150]],
  ['straight up, it swings out to the middle', stop(1, 4), stop(1, 2), [200, -150], [200, -100]],
])('%s', (_case, from, to, first, second) => {
  const { control1, control2, end } = planRocketFlight(from, to, field);
  expect([[control1.x, control1.y], [control2.x, control2.y], end]).toEqual([first, second, to.place]);
});

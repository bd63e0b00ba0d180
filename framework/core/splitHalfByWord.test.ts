import { expect, test } from 'vitest';
import { splitHalfByWord } from './splitHalfByWord';

test.each([
  ['The Gathering of the Dwarves', ['The Gathering', 'of the Dwarves']],
  ['Ananas\u00adkeimling', ['Ananas-', 'keimling']],
  ['トウモロコシの切り株', ['トウモロコシの', '切り株']],
  ['木の家', ['木の家']],
])('the title "%s" is split near its middle', (title, lines) => expect(splitHalfByWord(title)).toEqual(lines));

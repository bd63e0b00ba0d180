import { expect, test } from 'vitest';
import { splitLineToBlocks, splitTextToLines } from './splitExclamation';

test.each([
  ['Fantastic!', ['Fantastic!']],
  ['Congratulations!!', ['Congratulations!!']],
  ['Twelve chars and more', ['Twelve chars', 'and more']],
  ['Congratulationsss to you', ['Congratulationsss', 'to you']],
])('%s is shown in lines of at most 16 characters where it has spaces', (text, lines) => {
  expect(splitTextToLines(text)).toEqual(lines);
});

test.each([
  ['Super!', ['S', 'u', 'p', 'e', 'r', '!']],
  ['Fantastic!', ['F', 'a', 'n', 'tast', 'i', 'c', '!']],
])('%s appears letter by letter from both ends', (line, blocks) => {
  expect(splitLineToBlocks(line)).toEqual(blocks);
});

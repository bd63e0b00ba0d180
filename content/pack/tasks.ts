import { readFileSync } from 'node:fs';
import reduce from 'subset-font';
import { compose } from '../sounds/compose';
import { composeSheet } from './composeSheet';
import { drawPicture } from './drawPicture';
import { encodeMp3 } from './encodeMp3';

/** The packer's long computations. `runTask` spreads them over all cores. */
export const tasks = {
  compose,
  composeSheet,
  drawPicture,
  encodeMp3,
  reduceFont: ({ file, letters }: { file: string; letters: string }) =>
    reduce(readFileSync(file), letters, { targetFormat: 'woff2' }),
};

export type Tasks = typeof tasks;
export type TaskName = keyof Tasks;

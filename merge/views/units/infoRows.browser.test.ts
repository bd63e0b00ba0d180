/*
 * Checks that two different timer views, the duration row of the info panel and `ComponentTimer`
 * on the unit, print the same time with hours, minutes and seconds.
 */
import { expect, test } from 'vitest';
import { director, type Node } from '../../../engine';
import { noop } from '../../../framework/core/noop';
import { startToolkit } from '../../../framework/ui/testing/startToolkit';
import { ImageFont } from '../../../framework/ui/text/ImageFont';
import { dressGame } from '../../styles/dressGame';
import { ComponentTimer } from '../components/ComponentTimer';
import { createDuration } from './infoRows';

test('timers of jobs longer than an hour show seconds, in the info panel and on the unit', async () => {
  director.pause();
  await startToolkit({ width: 1334, height: 750, dress: dressGame, bundles: ['game', 'merge', 'mergeui', 'infoview'] });
  // 9,000 seconds less 10 are 8,990: 2 hours, 29 minutes and 50 seconds.
  const left = 2.5 * 3_600_000 - 10_000;
  const countDown = { getTimeLeft: () => left, onSecond: noop, remove: noop, stop: noop };
  // Gathers the strings of all `ImageFont` nodes below a view. Comparing the whole list also
  // proves that there is exactly one.
  const read = (view: Node) => {
    const texts: string[] = [];
    view.runForAllChildren((node) => {
      if (node instanceof ImageFont) texts.push(node.getString());
    });
    return texts;
  };
  expect(read(createDuration(left))).toEqual(['02:29:50']);
  expect(read(new ComponentTimer({ getFullJobTime: () => left, onClear: noop }, countDown))).toEqual(['02:29:50']);
});

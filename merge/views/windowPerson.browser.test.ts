/*
 * Checks that `WindowPerson` updates its visibility and place when the scene size changes, using a
 * bare node as the window.
 */
import { expect, test } from 'vitest';
import { Node } from '../../engine';
import { quarvel } from '../../framework/quarvel';
import { runningContent } from '../../framework/ui/scene/SceneContent';
import { startToolkit } from '../../framework/ui/testing/startToolkit';
import { WindowPerson } from './WindowPerson';

test('the character beside a window hides while a turned screen has no room for it', async () => {
  await startToolkit({ width: 1334, height: 750, bundles: [] });
  const window = new Node();
  // At a width of 2000 this gives x = 1000 - 850 = 150; at 750 it gives 375 - 850 = -475.
  const person = new WindowPerson({ x: { align: 'center', dx: -850 }, y: 0, scale: 1 });
  window.setContentSize(2000, 1334);
  runningContent()!.addChild(window);
  window.addChild(person);
  const seen = [person.visible];
  for (const width of [750, 2000]) {
    window.setContentSize(width, 1334);
    // The new size must be set before this event, which makes the person look at its parent again.
    quarvel.eventBus.trigger('changeSceneSize');
    seen.push(person.visible);
  }
  expect([seen, person.x]).toEqual([[true, false, true], 150]);
});

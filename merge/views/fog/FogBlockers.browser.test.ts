import { expect, test } from 'vitest';
import { ColorLayer, director } from '../../../engine';
import { finger } from '../../../engine/testing/startEngine';
import { onClick } from '../../../framework/ui/pointer';
import { startToolkit } from '../../../framework/ui/testing/startToolkit';
import { dressGame } from '../../styles/dressGame';
import { FogBlockers } from './FogBlockers';

test('a tap on a sign explains its own condition, and the cloud behind stays silent', async () => {
  director.pause();
  const { scene } = await startToolkit({
    width: 1334,
    height: 750,
    dress: dressGame,
    bundles: ['game', 'fog', 'menubar'],
  });
  const explained: unknown[] = [];
  const cloud = new ColorLayer(0xffffff, 1334, 750);
  onClick(cloud, () => explained.push('cloud'), { swallowTouches: false });
  const conditions = [{ level: 11 }, { hero: 'elf' }];
  const signs = new FogBlockers(conditions, (condition) => explained.push(condition));
  signs.setPosition(600, 300);
  scene.addChild(cloud);
  scene.addChild(signs);
  for (const sign of signs.children) {
    const { x, y } = signs.convertToWorldSpace(sign.getCenterPos());
    finger('down', x, y);
    finger('up', x, y);
  }
  expect(explained).toEqual(conditions);
});

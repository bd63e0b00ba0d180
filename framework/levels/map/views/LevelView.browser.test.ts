import { beforeAll, expect, test, vi } from 'vitest';
import { director, Node } from '../../../../engine';
import { finger } from '../../../../engine/testing/startEngine';
import { quarvel } from '../../../quarvel';
import type { FixedWidthScene } from '../../../ui/scene/FixedWidthScene';
import { startToolkit } from '../../../ui/testing/startToolkit';
import type { Level } from '../../episodes/Level';
import type { HoseEpisode } from '../HoseEpisode';
import { LevelView } from './LevelView';

let scene: FixedWidthScene;

beforeAll(async () => {
  director.pause();
  scene = await startToolkit({ width: 1000, height: 1334 });
});

test('the page of future episodes has no level to tap', () => {
  quarvel.metha.isFocused = () => false;
  const onPressed = vi.fn();
  const level = { players: [], isClickable: () => true, onPressed } as unknown as Level;
  const view = new LevelView(level, { isComingSoon: () => true } as HoseEpisode);
  const page = new Node();
  page.addChild(view);
  page.setPosition(500 - view.x, 667 - view.y);
  scene.addChild(page);
  director.step(0.1);
  finger('down', 500, 667);
  finger('up', 500, 667);
  expect(onPressed).not.toHaveBeenCalled();
});

import { beforeAll, expect, test } from 'vitest';
import { director } from '../../../../engine';
import { EventEmitter } from '../../../core/EventEmitter';
import { quarvel } from '../../../quarvel';
import type { FixedWidthScene } from '../../../ui/scene/FixedWidthScene';
import { startToolkit } from '../../../ui/testing/startToolkit';
import { ImageFont } from '../../../ui/text/ImageFont';
import { LabelTTF } from '../../../ui/text/LabelTTF';
import type { PlayButtonEvents } from '../PlayButton';
import { PlayButtonView } from './PlayButtonView';

let scene: FixedWidthScene;

beforeAll(async () => {
  director.pause();
  scene = await startToolkit({ width: 1000, height: 1334 });
});

test('the button counts up after a victory, also when a flow hides and shows it meanwhile', () => {
  let levelNo = 1;
  const model = Object.assign(new EventEmitter<PlayButtonEvents>(), {
    getDisplayedLevel: () => undefined,
    getLevelNo: () => levelNo,
  });
  let toggle!: (visible: boolean) => void;
  const registerControl = (_name: string, listener: typeof toggle) => {
    toggle = listener;
  };
  Object.assign(quarvel, { playButton: model });
  const metha = { registerControl, getType: () => 0, hasLevelMap: () => false, withSimpleMain: () => false };
  Object.assign(quarvel.metha, metha);
  const view = new PlayButtonView({ isSmall: true });
  scene.addChild(view);
  const read = () => {
    const texts: string[] = [];
    view.runForAllChildren((node) => {
      if (node instanceof LabelTTF || node instanceof ImageFont) texts.push(node.getString());
    });
    return texts;
  };
  expect(read()).toEqual(['1']);
  levelNo = 2;
  model.trigger('animatePassLevel');
  toggle(false);
  director.step(0.5);
  toggle(true);
  for (let step = 0; step < 4; step++) director.step(0.5);
  expect([read(), view.visible]).toEqual([['2'], true]);
});

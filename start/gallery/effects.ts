import { type Node, Sprite } from '../../engine';
import { convertToGrayScale } from '../../framework/ui/effects/convertToGrayScale';
import { toggleBlur } from '../../framework/ui/effects/toggleBlur';
import { toggleFlickering } from '../../framework/ui/effects/toggleFlickering';
import { Layout } from '../../framework/ui/layout/Layout';
import { Spine } from '../../framework/ui/spine/Spine';
import type { Sheet } from './Sheet';

const createStar = (effect: (node: Node) => void): Node => {
  const star = new Sprite('@reward_icons#frame#reward_exp_png');
  effect(star);
  return star;
};

/** A sprite without effects, in grey, with glow and with blur; and a grey skeleton. */
export const effects: Sheet = {
  show({ scene }) {
    const bear = new Spine('@dialogues#json#bear_json', 0.5);
    bear.setIdle('idle');
    convertToGrayScale(bear);
    const stars = [() => {}, convertToGrayScale, toggleFlickering, toggleBlur].map((effect) => createStar(effect));
    const row = new Layout([...stars, bear], { margin: 60 });
    row.setPosition(scene.width / 2, scene.height / 2);
    scene.addChild(row);
  },
};

import { Node } from '../../../engine';
import { styleTable } from '../../core/styles/styles';
import { bundles } from '../../resources/bundles';
import { parseVirtualLink } from '../../resources/virtualLinks';
import { fitToBox } from '../layout/fitToBox';
import { Spine } from '../spine/Spine';

export const storyTellerStyle = styleTable('StoryTeller', {
  width: 310,
  height: 310,
  /** Offset of the figure above the middle. */
  offsetY: 0,
  json: '@dialogues#json#default_json',
  animation: 'animation',
  scale: 1,
});

/** The character beside a text that has no speaker of its own. */
export class StoryTeller extends Node {
  constructor() {
    super();
    const { width, height, offsetY, json, animation, scale } = storyTellerStyle;
    this.setContentSize(width, height);
    this.setAnchorPoint(0.5, 0.5);
    if (!StoryTeller.listBundles().length) return;
    const figure = new Spine(json);
    figure.setIdle(animation);
    fitToBox(figure, { width: scale * width, height: scale * height });
    figure.setAnchorPoint(0.5, 0.5);
    figure.setPosition(width / 2, height / 2 + offsetY);
    this.addChild(figure);
  }

  /** Returns the bundles that a window with the character needs. A game without the animation shows an empty place. */
  static listBundles(): string[] {
    return [parseVirtualLink(storyTellerStyle.json).bundle].filter((name) => bundles[name]);
  }
}

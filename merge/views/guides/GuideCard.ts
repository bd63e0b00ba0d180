import { forMode, Node, type Size } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { TOP_TO_BOTTOM } from '../../../framework/ui/layout/arrangeWithMargins';
import { Layout } from '../../../framework/ui/layout/Layout';
import { createPlate } from '../../../framework/ui/sprites/createPlate';
import { createParagraph } from '../../../framework/ui/text/createParagraph';
import { generateTTFText } from '../../../framework/ui/text/generateTTFText';
import { guideStyle } from './guideStyle';
import type { ScenePart } from './ScenePart';

/** One step of a guide: an illustration, its number and a short text. */
export class GuideCard extends Node {
  constructor(size: Size, number: number, text: string, scene: readonly ScenePart[]) {
    super();
    this.setContentSize2(size);
    this.setAnchorPoint2();
    const style = forMode(guideStyle.shapes);
    const background = createPlate('@guidewindow#frame#stage_background', size);
    const words = createParagraph(text, FONTS.GUIDE_TEXT!, style.text);
    this.put(background);
    const drawn = createScene(scene);
    drawn.setScale(style.scene.scale);
    this.put(drawn, style.scene);
    const caption = new Layout([generateTTFText(number, FONTS.GUIDE_NUMBER!), words], { direction: TOP_TO_BOTTOM });
    caption.setAnchorPoint(0.5, style.text.anchorY);
    this.put(caption, style.text);
  }
}

function createScene(parts: readonly ScenePart[]): Node {
  const scene = new Node();
  for (const { draw, x = 0, y = 0, scale = 1, rotation = 0 } of parts) {
    const node = draw();
    node.setAnchorPoint2();
    node.setScale(scale);
    node.rotation = rotation;
    node.setPosition(x, y);
    scene.addChild(node);
  }
  return scene;
}

import {
  backOut,
  delay,
  ease,
  fadeIn,
  forMode,
  moveBy,
  Node,
  type Point,
  Sprite,
  scaleTo,
  sequence,
  show,
  spawn,
} from '../../../engine';
import { splitHalfByWord } from '../../../framework/core/splitHalfByWord';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { quarvel } from '../../../framework/quarvel';
import { TOP_TO_BOTTOM } from '../../../framework/ui/layout/arrangeWithMargins';
import { Layout } from '../../../framework/ui/layout/Layout';
import { onClick } from '../../../framework/ui/pointer';
import { Spine } from '../../../framework/ui/spine/Spine';
import { createPlate } from '../../../framework/ui/sprites/createPlate';
import { createParagraph } from '../../../framework/ui/text/createParagraph';
import { generateOnlyText } from '../../../framework/ui/text/generateOnlyText';
import { Window } from '../../../framework/ui/window/Window';
import { GuideCard } from './GuideCard';
import { guideStyle } from './guideStyle';
import type { ScenePart } from './ScenePart';

/** The contents of a guide. */
export interface Guide {
  /** Name of the window. */
  name: string;
  title: string;
  /** Message key prefix of the card texts "firstStage", "secondStage" and "thirdStage"; `name` by default. */
  texts?: string;
  /** Illustrations of the cards, from back to front. */
  scenes: readonly [ScenePart[], ScenePart[], ScenePart[]];
  /** Curves the first arrow below the cards and the second above them. */
  lowArrowFirst?: boolean;
  /** Text above the cards. */
  description?: string;
}

const steps = ['firstStage', 'secondStage', 'thirdStage'];

/** Delay between cards or arrows, in seconds. */
const RHYTHM = 0.2;

/** Titles wider than this many times the available width wrap to two lines. */
const WRAP_RATIO = 1.4;

/** A guide with three cards. A tap anywhere closes it. */
export abstract class GuideWindow extends Window {
  /** Counters of the window below. They stay hidden while the guide is open, because its crown needs their place. */
  private counters: string[] = [];
  private description?: Node;
  private cards: Node[] = [];
  private arrows: Node[] = [];

  constructor(private readonly guide: Guide) {
    super();
  }

  private get shape() {
    return forMode(guideStyle.shapes);
  }

  protected override listBundles(): string[] {
    return ['guidewindow'];
  }

  protected override onWindowLoaded(): void {
    super.onWindowLoaded({
      name: this.guide.name,
      content: () => this.createContent(),
      noBackground: true,
      adjustToContent: true,
    });
    const { metha } = quarvel;
    this.counters = metha.controls;
    metha.hideAllControls();
  }

  override close(): void {
    quarvel.metha.showControlsWhileFocused(this.counters);
    super.close();
  }

  protected override onShow(): void {
    const start = this.description ? RHYTHM : 0;
    if (this.description) popUp(this.description, 0);
    this.cards.forEach((card, index) => void popUp(card, start + index * RHYTHM));
    this.arrows.forEach((arrow, index) => {
      arrow.opacity = 0;
      arrow.runAction(sequence(delay(start + (index + 1) * RHYTHM), fadeIn(0.2)));
    });
  }

  private createContent(): Node {
    const row = this.createCards();
    if (this.guide.description) this.description = createDescription(this.guide.description, row.width);
    const { padding } = this.shape;
    const content = new Layout([this.description, row], { direction: TOP_TO_BOTTOM, margin: 30, padding });
    const crown = new Spine('@guidewindow#json#title_animation_json');
    crown.setAnimationAndIdleAfter('emergence', 'idle');
    crown.setScale(guideStyle.crown.scale);
    crown.setPositionRound(guideStyle.crown);
    content.addChild(crown, -1);
    content.addChild(this.createTitle());
    onClick(content, () => this.close());
    return content;
  }

  private createTitle(): Node {
    const { y, width, height, rise } = guideStyle.title;
    const title = generateOnlyText(this.guide.title, FONTS.WINDOW_TITLE_TEXT!);
    title.setHorizontalAlignment('center');
    if (title.width > WRAP_RATIO * width) title.setText(splitHalfByWord(title.text).join('\n'));
    title.fitTo(width, height);
    title.setPositionRound({ align: 'center' }, y);
    title.opacity = 0;
    title.runAction(
      spawn(
        fadeIn(0.7),
        sequence(scaleTo(0.23, 1.1), scaleTo(0.21, 1)),
        sequence(moveBy(0.23, 0, rise), moveBy(0.21, 0, -rise)),
      ),
    );
    return title;
  }

  private createCards(): Node {
    const { name, texts = name, scenes, description, lowArrowFirst } = this.guide;
    const { arrow, ...shape } = this.shape;
    const size = description ? shape.lowCard : shape.card;
    const step = description ? shape.lowStep : shape.step;
    const row = new Node();
    row.setContentSize2(size.width + 2 * Math.abs(step.x), size.height + 2 * Math.abs(step.y));
    row.setAnchorPoint2();
    const put = (node: Node, place: number, offset: Point = { x: 0, y: 0 }) => {
      row.put(node, { x: place * step.x + offset.x, y: place * step.y + offset.y });
    };
    this.cards = scenes.map(
      (scene, index) => new GuideCard(size, index + 1, `messages:${texts}.${steps[index]}`, scene),
    );
    this.cards.forEach((node, index) => void put(node, index - 1));
    const kinds = lowArrowFirst ? (['lower', 'upper'] as const) : (['upper', 'lower'] as const);
    this.arrows = kinds.map((kind) => new Sprite(`@guidewindow#frame#${kind}_arrow`));
    this.arrows.forEach((node, index) => {
      node.rotation = arrow.rotation;
      put(node, index - 0.5, arrow[kinds[index]!]);
    });
    return row;
  }
}

function popUp(node: Node, after: number): void {
  node.visible = false;
  node.setScale(0);
  node.runAction(sequence(delay(after), show(), ease(scaleTo(0.5, 1), backOut)));
}

function createDescription(text: string, width: number): Node {
  const { x, y } = guideStyle.description;
  const words = createParagraph(text, FONTS.GUIDE_TEXT!, { width: width - 2 * x });
  const plate = createPlate('@guidewindow#frame#stage_background', { width, height: words.height + 2 * y });
  plate.setAnchorPoint2();
  words.setPositionRound(plate.width / 2, plate.height / 2);
  plate.addChild(words);
  return plate;
}

import {
  type ByMode,
  type Coordinate,
  call,
  delay,
  fadeIn,
  fadeOut,
  forMode,
  isUprightScreen,
  Node,
  type Point,
  type Rect,
  Sprite,
  sequence,
  show,
} from '../../../engine';
import { noop } from '../../core/noop';
import { FONTS } from '../../core/styles/FONTS';
import type { FontStyle } from '../../core/styles/FontStyle';
import { styleTable } from '../../core/styles/styles';
import { quarvel } from '../../quarvel';
import { getSceneOffsetY } from '../../ui/scene/getSceneOffsetY';
import { getSceneSize } from '../../ui/scene/getSceneSize';
import { runningContent } from '../../ui/scene/SceneContent';
import { Spine } from '../../ui/spine/Spine';
import { evenLines } from '../../ui/text/evenLines';
import { generateOnlyText } from '../../ui/text/generateOnlyText';
import type { LabelTTF } from '../../ui/text/LabelTTF';
import { createBubble } from '../../ui/widgets/createBubble';
import { dialogueViewStyle, type Person } from './dialogueStyle';
import { findFreePlace } from './findFreePlace';

export const minimalDialogueStyle = styleTable('MinimalDialogue', {
  /** Largest height of the text, also in portrait mode. */
  height: 320,
  verticalHeight: 450,
  maxWidth: 1000,
  widthPadding: 0,
  /** Distance to everything that the bubble must not cover. */
  targetOffset: 30,
  person: { width: 240, height: 240, zOrder: -1, offsetX: 25, offsetY: 0 },
  text: {
    alignment: 'center' as 'left' | 'center',
    padding: { fromWallX: 30 as ByMode<number>, verticalX: 40, x: 80, y: 60 },
    bg: { offsetX: 0, offsetY: -4, padding: { x: 20, y: 20 } },
    /** Points from the text's box to the portrait; `offsetX` is relative to the box's side. */
    arrow: false as false | { img: string; y: Coordinate; offsetX: number; zOrder?: number },
  },
  /** Distance from the upper or lower edge of the scene. */
  positions: { top: { y: 100 }, topLower: { y: 200 }, bottom: { y: 20 } },
  font: undefined as FontStyle | undefined,
});

export type BubblePlace = 'top' | 'topLower' | 'bottom' | 'center';

export interface MinimalDialogueOptions {
  /** The text or its message key. */
  text: string;
  /** The speaker: the default person when undefined, nobody when false. */
  person?: Person | false;
  /** Rectangles in the running scene that the bubble must not cover. */
  rects?: readonly Rect[];
  forcePosition?: BubblePlace;
  /** Delay in seconds. */
  delay?: number;
}

const DELAY = 0.5;
const BUNDLE = 'dialogues_minimal';

/** A speech bubble with a portrait. It is placed beside the explained things and ignores touches. */
export class MinimalDialogue extends Node {
  shown = true;
  private text?: LabelTTF;
  private textBg?: Node;
  private personAnimation?: Spine;
  private isWanted = false;

  constructor(private readonly options: MinimalDialogueOptions) {
    super();
    this.zOrder = 20;
  }

  override onEnter(): void {
    super.onEnter();
    if (this.isWanted) return;
    this.isWanted = true;
    const onSuccess = this.createListener(() => {
      this.createContent();
      quarvel.eventBus.on('changeSceneSize', () => this.adapt(), this);
      if (this.shown) this.showUp();
    });
    quarvel.bundleLoader.loadBundle(BUNDLE, { blocked: true, onSuccess });
    this.registerCleanupCallback(() => quarvel.bundleLoader.deleteBundle(BUNDLE));
  }

  /** Shows the bubble after some seconds, also after `hide`. */
  showUp(wait = this.options.delay || DELAY): void {
    this.shown = true;
    const { text, textBg } = this;
    if (!text || !textBg) return;
    this.stopAllActions();
    this.visible = false;
    this.runAction(
      sequence(
        delay(wait),
        show(),
        call(() => this.appear(text, textBg)),
      ),
    );
  }

  /** Calls back when the bubble is invisible. */
  hide(callback = noop): void {
    if (!this.shown) {
      callback();
      return;
    }
    this.shown = false;
    this.stopAllActions();
    const { personAnimation, textBg } = this;
    personAnimation?.setAnimation(0, 'minimal_hide');
    personAnimation?.setCompleteListenerOnce(() => {
      personAnimation.visible = false;
    });
    textBg?.stopAllActions();
    textBg?.runAction(fadeOut(0.3));
    this.runAfter(0.6, callback);
  }

  remove(callback = noop): void {
    this.hide(() => {
      this.removeFromParent();
      callback();
    });
  }

  private appear(text: Node, textBg: Node): void {
    quarvel.audio.playSound('@dialogues_minimal#url#dialogue_effect');
    this.personAnimation?.setCompleteListener();
    this.personAnimation?.setAnimationAndIdleAfter('minimal_showup', 'talk_minimal');
    for (const node of [text, textBg]) {
      node.stopAllActions();
      node.opacity = 0;
    }
    textBg.runAction(fadeIn(0.3));
    text.runAction(sequence(delay(0.3), fadeIn(0.6)));
  }

  /** Recreates the content for a new screen size. */
  private adapt(): void {
    this.removeAllChildren();
    this.createContent();
    this.personAnimation?.setIdle('talk_minimal');
    if (!this.shown) this.visible = false;
  }

  private createContent(): void {
    const { person: box, text: style, height, verticalHeight, ...rest } = minimalDialogueStyle;
    const { default: somebody } = dialogueViewStyle.persons;
    const person = this.options.person ?? somebody;
    const isUpright = isUprightScreen();
    const width = Math.min(rest.maxWidth, getSceneSize().width - rest.widthPadding) - (person ? 0 : box.width);
    const { width: personWidth, minimalJson } = (person || somebody).styles ?? somebody.styles;
    // In portrait mode, the text needs the space beside the portrait.
    const portraitX = isUpright ? box.width / 2 : personWidth / 2 + box.offsetX;
    const { fromWallX, verticalX, x, y } = style.padding;
    const left = (isUpright ? verticalX : x) + (person ? portraitX + box.width / 2 : 0);
    const right = width - forMode(fromWallX);

    const text = generateOnlyText(this.options.text, rest.font ?? FONTS.FORCE_MESSAGE_TEXT!);
    text.setHorizontalAlignment(style.alignment);
    text.setDimensions(right - left);
    text.fitTo(0, (isUpright ? verticalHeight : height) - y);
    evenLines(text, right - left);
    this.setContentSize2(width, Math.max(text.height, person ? box.height : 0) + y);
    this.setAnchorPoint2();

    this.personAnimation = person ? new Spine(minimalJson) : undefined;
    this.personAnimation?.setPosition(portraitX, this.height / 2 + box.offsetY);
    if (this.personAnimation) this.addChild(this.personAnimation, box.zOrder);
    this.text = text;
    this.textBg = this.createBackground(text, (left + right) / 2);
    this.place();
  }

  private createBackground(text: LabelTTF, x: number): Node {
    const { offsetX, offsetY, padding } = minimalDialogueStyle.text.bg;
    const background = createBubble(text, padding);
    background.setPosition(x - offsetX, this.height / 2);
    text.y -= offsetY;
    this.addArrow(background);
    this.addChild(background);
    return background;
  }

  private addArrow(background: Node): void {
    const { arrow } = minimalDialogueStyle.text;
    const { person } = this.options;
    if (!arrow || person === false) return;
    const isRight = person?.position === 'right';
    const sprite = new Sprite(arrow.img);
    sprite.flippedX = isRight;
    background.addChild(sprite, arrow.zOrder ?? 1);
    sprite.setPositionRound(isRight ? background.width - arrow.offsetX : arrow.offsetX, arrow.y);
  }

  private place(): void {
    const content = runningContent()!;
    const { x, y } = this.findPlace(content);
    const place = this.parent!.convertToNodeSpace(content.convertToWorldSpace({ x, y }));
    this.setPosition(Math.round(place.x), Math.round(place.y));
  }

  /** Returns the position in the running scene. */
  private findPlace(scene: Node): Point {
    const { forcePosition, rects, text } = this.options;
    const { positions, targetOffset } = minimalDialogueStyle;
    const scale = this.adjustScaleTo(scene);
    const bubble = { width: this.width * scale, height: this.height * scale };
    const x = scene.width / 2;
    const half = bubble.height / 2;
    if (forcePosition === 'center') return { x, y: scene.height / 2 };
    if (forcePosition === 'top' || forcePosition === 'topLower')
      return { x, y: scene.height - positions[forcePosition].y - half };
    if (forcePosition === 'bottom' || !rects?.length) return { x, y: positions.bottom.y + half };
    const grown = rects.map((rect) => ({
      x: rect.x - targetOffset,
      y: rect.y - targetOffset,
      width: rect.width + 2 * targetOffset,
      height: rect.height + 2 * targetOffset,
    }));
    const place = findFreePlace(grown, { bubble, scene, offsetY: getSceneOffsetY() });
    if (!place.free)
      quarvel.errorHandler.logError(
        `Could not position minimal dialog with text: ${text}, screen size: ${innerWidth} by ${innerHeight}`,
      );
    return place;
  }
}

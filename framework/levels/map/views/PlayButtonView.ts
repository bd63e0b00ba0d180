import { type Alignment, type ByMode, call, delay, forMode, Node, scaleTo, sequence } from '../../../../engine';
import { addFonts } from '../../../core/styles/addFonts';
import { COLORS } from '../../../core/styles/COLORS';
import { DECORATORS } from '../../../core/styles/DECORATORS';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { FingerView } from '../../../flow/forces/FingerView';
import { Metha } from '../../../flow/Metha';
import { quarvel } from '../../../quarvel';
import { isLinkLoaded } from '../../../resources/virtualLinks';
import { Button, type ButtonSettings } from '../../../ui/buttons/Button';
import { makeControl } from '../../../ui/effects/makeControl';
import { playSound } from '../../../ui/effects/playSound';
import { VERTICAL } from '../../../ui/layout/arrangeWithMargins';
import { fitToBox } from '../../../ui/layout/fitToBox';
import { getSceneOffsetY } from '../../../ui/scene/getSceneOffsetY';
import { getSceneSize } from '../../../ui/scene/getSceneSize';
import type { SceneContent } from '../../../ui/scene/SceneContent';
import { playOnce } from '../../../ui/spine/playOnce';
import { getLocalizedText } from '../../../ui/text/getLocalizedText';
import { type ByDifficulty, byDifficulty } from '../../episodes/byDifficulty';

const caption = { color: COLORS.WHITE, stroke: DECORATORS.IMAGE_FONT_STROKE };
addFonts({ PLAY_BUTTON_TEXT: { size: 70, ...caption }, SMALL_PLAY_BUTTON_TEXT: { size: 50, ...caption } });

/** Images of their own for tricky levels, in games that have them. */
const trickyImages = {
  button_png: '@episodes_resources#frame#play_button_tricky_png',
  button_on_png: '@episodes_resources#frame#play_button_tricky_on_png',
};
const hasImages = ({ button_images }: ButtonSettings): boolean =>
  button_images !== trickyImages || isLinkLoaded(trickyImages.button_png);

export const playButtonStyle = styleTable('PlayButtonView', {
  width: 300,
  height: 100,
  position: { x: { align: 'center' }, y: { align: 'bottom', dy: 205, anchor: 'center' } } as ByMode<{
    x: Alignment;
    y: Alignment;
  }>,
  /** Replaces `position` in a plain main scene, which has no toolbar. */
  noToolBarPosition: undefined as ByMode<{ x: Alignment; y: Alignment }> | undefined,
  padding: { x: 30, y: 0 },
  /** Least distance from the sides of narrow screens. A long caption makes the button wider. */
  sideMargin: 20,
  /** Played when the button counts up to the next level. */
  levelUpSound: '@episodes_resources#url#play_button_effect',
  /** Settings of the button: its images or its animation. */
  looks: { regular: {}, tricky: { button_images: trickyImages } } as ByDifficulty<ButtonSettings>,
});

interface PlayButtonOptions {
  /** The content of a scene that isn't running yet. */
  content?: SceneContent;
  /** True for a button that only shows the level's number. */
  isSmall?: boolean;
  /** False to show hard levels like normal ones. */
  hard?: boolean;
}

/** The big button that starts the player's next level. After a victory it counts up. */
export class PlayButtonView extends Node {
  private readonly model = quarvel.playButton!;
  /** Holds the button. The handler that hides this view stops the view's own animations. */
  private readonly face = new Node();

  constructor(private readonly options: PlayButtonOptions = {}) {
    super();
    const { model } = this;
    this.setAnchorPoint(0.5, 0.5);
    this.face.setAnchorPoint(0.5, 0.5);
    this.addChild(this.face);
    this.rebuild();
    const { position, noToolBarPosition } = playButtonStyle;
    const { x, y } = forMode((quarvel.metha.withSimpleMain() && noToolBarPosition) || position);
    // Keeps the distance from the lower edge on high screens.
    this.setPositionRound({ x, y: { ...y, dyScene: -getSceneOffsetY(options.content) } });
    makeControl(this, 'play_button', VERTICAL);
    model.on('update', () => this.rebuild(), this);
    model.on('animatePassLevel', () => this.animatePassLevel(), this);
  }

  /** Shows a hand on the button after some seconds. */
  addFingerTip(): void {
    const finger = new FingerView(1, { control: 'playbutton_finger', showDelay: 0.5 });
    this.put(finger, {}, 1);
    finger.standardLoop({ delay: 5, delayOnBegin: true });
  }

  private rebuild(): void {
    const { face } = this;
    const button = new Button({
      width: playButtonStyle.width,
      height: playButtonStyle.height,
      padding: playButtonStyle.padding,
      ...this.getLook(),
      text: this.getText(),
      onClicked: () => this.model.onClick(),
    });
    fitToBox(button, { width: getSceneSize().width - 2 * playButtonStyle.sideMargin, height: button.height });
    for (const node of [this, face]) node.setContentSize(button.width, button.height);
    for (const node of [face, button]) node.setPosition(this.width / 2, this.height / 2);
    face.removeAllChildren();
    face.addChild(button);
  }

  private getLook(): ButtonSettings {
    const regular = this.options.isSmall ? 'SMALL_PLAY_BUTTON_TEXT' : 'PLAY_BUTTON_TEXT';
    const fonts = { regular, hard: 'PLAY_BUTTON_TEXT_HARD', tricky: 'PLAY_BUTTON_TEXT_TRICKY' };
    const font = FONTS[this.options.isSmall ? regular : this.choose(fonts, (name) => FONTS[name])];
    return { font, ...this.choose(playButtonStyle.looks, hasImages) };
  }

  private choose<T>(looks: ByDifficulty<T>, exists?: (look: T) => unknown): T {
    const { hard } = this.options;
    return byDifficulty(this.model.getDisplayedLevel(), hard === false ? { ...looks, hard: undefined } : looks, exists);
  }

  private getText(): string {
    const { model, options } = this;
    const levelNo = model.getLevelNo();
    if (!hasNumber()) return getLocalizedText('messages:Play');
    if (options.isSmall) return String(levelNo);
    const texts = { regular: 'PlayButton.text', hard: 'message.hardLevel', tricky: 'message.trickyLevel' };
    return getLocalizedText(`messages:${this.choose(texts)}`, { levelNo });
  }

  /** Counts up to the next level. */
  private animatePassLevel(): void {
    const { face } = this;
    face.stopAllActions();
    const update = call(() => this.rebuild());
    if (!hasNumber()) {
      face.runAction(sequence(delay(1.1), update));
      return;
    }
    if (!this.options.isSmall) this.addTransition();
    const sound = playSound(playButtonStyle.levelUpSound);
    face.runAction(sequence(delay(1.1), scaleTo(0.15, 1.3), update, sound, scaleTo(0.2, 1)));
  }

  private addTransition(): void {
    const json = '@episodes_resources#json#play_button_transition_json';
    if (!isLinkLoaded(json)) return;
    const middle = { x: this.width / 2, y: this.height / 2 };
    this.face.runAfter(0.6, () => playOnce(this, json, { ...middle, zOrder: 1 }));
  }
}

/** Players who have passed all episodes see no number. */
const hasNumber = (): boolean => {
  const { metha, user } = quarvel;
  return metha.getType() !== Metha.KNOCKOUT && !(metha.hasLevelMap() && user.isPassedAll());
};

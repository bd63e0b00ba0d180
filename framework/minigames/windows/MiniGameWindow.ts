import { backOut, call, delay, ease, listenMouse, moveTo, Node, Sprite, scaleTo, sequence } from '../../../engine';
import { device } from '../../core/platform/device';
import { FONTS } from '../../core/styles/FONTS';
import { styleTable } from '../../core/styles/styles';
import type { Reward } from '../../data/rewards/Reward';
import { quarvel } from '../../quarvel';
import { createBox } from '../../ui/layout/createBox';
import { applyHover } from '../../ui/pointer/applyHover';
import { onClick } from '../../ui/pointer/onClick';
import { Spine } from '../../ui/spine/Spine';
import { generateOnlyText } from '../../ui/text/generateOnlyText';
import { Window } from '../../ui/window/Window';
import { drawGift } from './drawGift';

export const miniGameWindowStyle = styleTable('MiniGameWindow', {
  width: 500,
  height: 300,
  /** Animation of a box, and the sound of a move. */
  present: '@daily_minigame_window#json#present_json',
  mixSound: '@daily_minigame_window#url#daily_game_mix_effect',
  box: { width: 150, height: 150 },
  /** Relative to the centre of the content. */
  boxes: [
    { x: -180, y: -50, skin: 'green' },
    { x: 0, y: 50, skin: 'blue' },
    { x: 180, y: -50, skin: 'pink' },
  ],
  /** The width leaves room for a season's decorations in the corners. */
  text: { y: -200, width: 430 },
  /** Image that replaces the system's cursor over the window, for example "daily_game_cursor_png". */
  cursor: undefined as string | undefined,
});

/** For each move, the indexes of the places that the boxes take. The last move restores the initial order. */
const shuffles = [
  [2, 0, 1],
  [0, 2, 1],
  [1, 0, 2],
  [0, 1, 2],
];
const MOVE_SECONDS = 0.3;
const PAUSE_SECONDS = 0.1;

/** Shows the daily gift: three boxes are shuffled, and the player opens one. All contain the same prize. */
export class MiniGameWindow extends Window {
  /** Replaces the system's cursor. */
  private cursor?: Node;

  constructor(private readonly reward: Reward = drawGift()) {
    super();
  }

  protected override listBundles(): string[] {
    return ['reward_icons', 'daily_minigame_window'];
  }

  protected override onWindowLoaded(): void {
    const { width, height, boxes, text: textStyle } = miniGameWindowStyle;
    const content = new Node();
    content.setContentSize(width, height);
    const text = generateOnlyText('messages:MiniGameWindow.Text', FONTS.WINDOW_TEXT!);
    text.fitTo(textStyle.width);
    text.setScale(0);
    content.put(text, textStyle);
    const nodes = boxes.map(({ skin, ...home }) => {
      const box = this.createPresent(skin);
      content.put(box, home);
      return box;
    });
    super.onWindowLoaded({
      name: 'minigamewindow',
      title: 'messages:MiniGameWindow.Title',
      content,
      closeButton: false,
      notCloseByTouchInShadow: true,
    });
    this.shuffle(nodes, text);
    if (miniGameWindowStyle.cursor && !device.isMobile) this.replaceCursor(miniGameWindowStyle.cursor);
  }

  protected override onShow(): void {
    if (this.cursor) document.body.style.cursor = 'none';
  }

  protected override onHide(): void {
    document.body.style.cursor = '';
  }

  private replaceCursor(image: string): void {
    const cursor = new Sprite(image);
    this.cursor = cursor;
    this.addChild(cursor, 100);
    listenMouse(this, {
      onMove: ({ location }) => {
        const { x, y } = this.convertToNodeSpace(location);
        cursor.setPosition(x, y);
      },
    });
    this.registerCleanupCallback(() => this.onHide());
  }

  private createPresent(skin: string): Node {
    const { present, box: size } = miniGameWindowStyle;
    const figure = new Spine(present);
    figure.setSkin(skin);
    figure.setIdle('animation');
    const box = createBox(size, figure);
    applyHover(box);
    onClick(box, () => {
      quarvel.windows.open('MiniGameRewardWindow', this.reward);
      this.close();
    });
    return box;
  }

  private shuffle(boxes: readonly Node[], text: Node): void {
    const homes = boxes.map((box) => box.getPosition());
    boxes.forEach((box, index) => {
      const moves = shuffles.flatMap((places) => {
        const { x, y } = homes[places[index]!]!;
        return [moveTo(MOVE_SECONDS, x, y), delay(PAUSE_SECONDS)];
      });
      box.runAction(sequence(delay(0.5), ...moves));
    });
    const mix = call(() => quarvel.audio.playSound(miniGameWindowStyle.mixSound));
    const mixing = shuffles.slice(1).flatMap(() => [delay(MOVE_SECONDS + PAUSE_SECONDS), mix]);
    text.runAction(sequence(delay(0.5), ...mixing, delay(MOVE_SECONDS + 0.3), ease(scaleTo(1, 1), backOut)));
  }
}

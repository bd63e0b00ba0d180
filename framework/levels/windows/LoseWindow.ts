import { backIn, delay, ease, removeSelf, Sprite, scaleTo, sequence } from '../../../engine';
import { noop } from '../../core/noop';
import { once } from '../../core/once';
import { FONTS } from '../../core/styles/FONTS';
import { styleTable } from '../../core/styles/styles';
import { costsLife } from '../../data/costsLife';
import { TempGoods } from '../../data/TempGoods';
import type { PlayOptions } from '../../flow/Metha';
import { quarvel } from '../../quarvel';
import { TOP_TO_BOTTOM } from '../../ui/layout/arrangeWithMargins';
import { Layout } from '../../ui/layout/Layout';
import { createPicture, type PictureStyle } from '../../ui/spine/createPicture';
import { createParagraph } from '../../ui/text/createParagraph';
import { Window } from '../../ui/window/Window';
import type { GameBase } from '../game/GameBase';
import { HardLevelDecorationComponent } from './parts/HardLevelDecorationComponent';

export const loseWindowStyle = styleTable('LoseWindow', {
  content: { margin: 30, padding: { x: 10, top: 10 } },
  animation: {
    width: 560,
    height: 280,
    json: '@lose_window#json#lose_json',
    open: 'open',
    idle: 'idle',
  } as PictureStyle,
  /** False for a button that says "OK" and replays without a test for lives. */
  button: { tryAgain: true },
  heartsMargin: 5,
  livesLeft: { textWidth: 640, margin: 15 },
  lives: {
    icon: '@lose_window#frame#level_failed_heart_png',
    emptyIcon: '@lose_window#frame#level_failed_heart_empty_png',
    /** Seconds before and while the lost heart disappears. */
    loss: { delay: 0.9, duration: 0.4 },
  },
  sound: { link: '@lose_window#url#lose_window_effect', delay: 0.45 },
});

/** Shows after a lost level how many lives are left, and offers to play it again. */
export class LoseWindow extends Window {
  /** Missing while the player has unlimited lives. */
  private heartsNode?: Layout;

  /** @param replayCallback Called when the player wants to play the level again, before the window closes. */
  constructor(
    private readonly replayCallback: (options?: PlayOptions) => void = noop,
    private readonly game?: GameBase,
  ) {
    super();
  }

  protected override listBundles(): string[] {
    return ['lose_window'];
  }

  protected override onWindowLoaded(): void {
    const { tryAgain } = loseWindowStyle.button;
    const replay = once(() => {
      this.replayCallback();
      this.close();
    });
    super.onWindowLoaded({
      name: 'losewindow',
      title: 'messages:LoseWindow.title',
      content: this.createContent(),
      button: tryAgain
        ? { text: 'messages:TryAgain', onPressed: () => this.tryAgain(replay) }
        : { text: 'messages:OK', onPressed: replay },
    });
    const { audio, lives } = quarvel;
    lives.onChangeAmountListeners.losewindow = this.createListener(() => this.updateHearts());
    if (this.game) HardLevelDecorationComponent(this, this.game.level);
    const { link, delay: wait } = loseWindowStyle.sound;
    this.runAfter(wait, () => audio.playSound(link));
  }

  /** Without a life, opens the shop for them; the level starts when a life has arrived there. */
  private tryAgain(replay: () => void): void {
    const { lives, windows } = quarvel;
    if (!lives.isEmpty()) {
      replay();
      return;
    }
    lives.onChangeAmountListeners['losewindow.TryAgain'] = this.createListener(() => {
      // A life that refills after the shop has closed changes only the hearts.
      if (windows.currentWindow() !== this) replay();
    });
    windows.open('LivesShopWindow');
  }

  private createContent(): Layout {
    const { content, animation } = loseWindowStyle;
    return new Layout([createPicture(animation), this.createLivesLeftBlock()], {
      direction: TOP_TO_BOTTOM,
      ...content,
    });
  }

  private createLivesLeftBlock(): Layout {
    const isUnlimited = quarvel.tempGoods.checkGoodBuyed(TempGoods.UNLIMITED_LIVES);
    const font = FONTS.LOSE_WINDOW_TEXT ?? FONTS.WINDOW_TEXT!;
    const { textWidth: width, margin } = loseWindowStyle.livesLeft;
    const text = createParagraph(`messages:LoseWindow.livesLeft${isUnlimited ? 'Unlimited' : ''}`, font, { width });
    const hasLostOne = !this.game || costsLife(this.game.level);
    if (!isUnlimited) this.heartsNode = createHearts({ hasLostOne });
    return new Layout([text, this.heartsNode], { direction: TOP_TO_BOTTOM, margin });
  }

  private updateHearts(): void {
    const old = this.heartsNode;
    if (!old?.parent) return;
    this.heartsNode = createHearts();
    this.heartsNode.setPosition(old.x, old.y);
    old.parent.addChild(this.heartsNode);
    old.removeFromParent();
  }
}

/** Creates a heart for each life. With `hasLostOne`, the first empty one was full a moment ago. */
function createHearts({ hasLostOne = false } = {}): Layout {
  const { amount, maxAmount } = quarvel.lives!;
  const { icon, emptyIcon, loss } = loseWindowStyle.lives;
  const hearts = Array.from({ length: maxAmount }, (_, index) => {
    const heart = new Sprite(index < amount ? icon : emptyIcon);
    if (!hasLostOne || index !== amount) return heart;
    const lost = new Sprite(icon);
    lost.setPosition(heart.width / 2, heart.height / 2);
    lost.runAction(sequence(delay(loss.delay), ease(scaleTo(loss.duration, 0), backIn), removeSelf()));
    heart.addChild(lost);
    return heart;
  });
  return new Layout(hearts, { margin: loseWindowStyle.heartsMargin });
}

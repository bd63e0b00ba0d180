import { call, delay, fadeIn, fadeOut, isUprightScreen, Node, repeatForever, sequence } from '../../../../engine';
import { quarvel } from '../../../quarvel';
import { getSceneSize } from '../../../ui/scene/getSceneSize';
import { Spine } from '../../../ui/spine/Spine';
import type { EyeBooster } from '../stacksBoosters';

/** The board of a word game, as far as the eye needs it. */
export interface EyeBoardView {
  hideElements(): void;
  showUpElements(): void;
  /** Adds the letters of all words that aren't found yet, and returns them. */
  addHiddenLetters(): Node[];
}

const PASSES = 2;
const Z_ORDER = 110;
/** Length of the sound that repeats while the light wanders. */
const SOUND_SECONDS = 0.9;
/** Distances to a letter at which the light begins and ends to uncover it. */
const LIGHT = { from: 300, to: 100 };

/** An eye looks at the board of a word game, and its light uncovers the hidden letters for a moment. */
export class EyeBoosterView extends Node {
  private readonly seconds: number;
  private readonly timeScale: number;

  constructor(
    booster: EyeBooster,
    private readonly board: EyeBoardView,
  ) {
    super();
    const isUpright = isUprightScreen();
    this.seconds = isUpright ? 2.25 : 1.8;
    this.timeScale = isUpright ? 0.6 : 0.8;
    booster.on('giveBonus', () => this.giveBonus(), this);
  }

  private giveBonus(): void {
    const { board } = this;
    const { width, height } = getSceneSize();
    const eye = new Spine('@boosters#json#eye_json');
    eye.setPosition(width / 2, height / 2);
    this.addChild(eye, Z_ORDER);
    board.hideElements();
    quarvel.audio.playSound('@boosters#url#eye_start_effect');
    eye.setAnimation(0, 'show');
    eye.setCompleteListener(() => {
      eye.setTimeScale(this.timeScale);
      eye.setCompleteListenerRemove();
      eye.setAnimation(0, 'activate');
      const letters = board.addHiddenLetters().sort((a, b) => a.x - b.x);
      const play = call(() => void quarvel.audio.playSound('@boosters#url#eye_effect'));
      this.runAction(repeatForever(sequence(play, delay(SOUND_SECONDS))));
      this.runPass(letters, 0);
    });
  }

  /** Lets the light wander over the letters, to the right and back. */
  private runPass(letters: readonly Node[], pass: number): void {
    const [first, last] = [letters[0], letters.at(-1)];
    if (!first || !last || pass === PASSES) {
      this.stopAllActions();
      for (const letter of letters) letter.removeFromParent();
      this.board.showUpElements();
      return;
    }
    const length = last.x - first.x + 2 * LIGHT.from;
    const fade = ((LIGHT.from - LIGHT.to) / length) * this.seconds;
    let pending = letters.length;
    const finish = () => {
      pending--;
      if (pending === 0) this.runPass(letters, pass + 1);
    };
    for (const letter of letters) {
      const way = pass % 2 === 0 ? letter.x - first.x : last.x - letter.x;
      letter.opacity = 0;
      letter.runAction(sequence(delay((way / length) * this.seconds), fadeIn(fade), fadeOut(fade), call(finish)));
    }
  }
}

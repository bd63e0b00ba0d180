import { call, type Node, type Point } from '../../../../engine';
import { quarvel } from '../../../quarvel';
import { runningContent } from '../../../ui/scene/SceneContent';
import { Spine } from '../../../ui/spine/Spine';

/** The board of a word game, as far as the gun needs it. */
export interface GunBoardView extends Node {
  /** Contains the letters. */
  readonly letterGrid: Node;
  /** Returns the place of a letter in `letterGrid`. */
  getPlace(row: number, column: number): Point;
}

interface Letter {
  row: number;
  column: number;
}

type GunAnimation = (board: GunBoardView, letters: readonly Letter[], callback: () => void) => void;

const SOUND = '@boosters#url#gun_bombing_effect';
const EXPLOSION_SECONDS = 1.3;
const EXPLOSION_SCALE = 5;

/** Animations of a shot in word games. The game's style chooses one by name. The callback changes the letters. */
export const BOARD_GUN_ANIMATIONS: Record<'default' | 'explosion' | 'byLetter', GunAnimation> = {
  default: (_board, _letters, callback) => callback(),

  /** One explosion over the whole board. */
  explosion(board, _letters, callback) {
    quarvel.audio.playSound(SOUND);
    const explosion = explode();
    explosion.setScale(EXPLOSION_SCALE);
    explosion.setTimeScale(0.5);
    board.put(explosion);
    const scene = runningContent();
    if (scene) explosion.replaceParentSamePlace(scene);
    board.runAfter(EXPLOSION_SECONDS, callback);
  },

  /** A small explosion behind each letter. */
  byLetter(board, letters, callback) {
    quarvel.audio.playSound(SOUND);
    for (const { row, column } of letters) {
      const explosion = explode();
      const { x, y } = board.getPlace(row, column);
      explosion.setPosition(x, y);
      board.letterGrid.addChild(explosion, -1);
    }
    board.runAction(call(callback));
  },
};

function explode(): Spine {
  const explosion = new Spine('@boosters#json#explosion_json');
  explosion.setCompleteListenerRemove();
  explosion.setAnimation(0, 'animation');
  return explosion;
}

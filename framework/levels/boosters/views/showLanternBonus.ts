import type { Node } from '../../../../engine';
import { quarvel } from '../../../quarvel';
import type { GameBase } from '../../game/GameBase';
import { Lantern } from '../Lantern';
import { LanternView } from './LanternView';

const Z_ORDER = 2;
/** Time that the lantern stays over the field. */
const STAY_SECONDS = 0.5;
/** Time from the start of its flight until the sound of the bonuses, and from there until they land. */
const SOUND_DELAY_MS = 1000;
const BONUS_DELAY_MS = 400;

/** Lets the lantern fly over the field of a starting level, and adds the bonuses of the player's win streak. */
export function showLanternBonus(scene: Node, game: GameBase, done: () => void): void {
  const lantern = Lantern.FindForStart(game);
  if (!lantern) {
    done();
    return;
  }
  const view = new LanternView(lantern.getCurrentStreak());
  scene.addChild(view, Z_ORDER);
  view.visit(scene, STAY_SECONDS);
  game.counter.setTimeout(() => {
    quarvel.audio.playSound('@lantern#url#lanterngivebonus_effect');
    game.counter.setTimeout(() => {
      lantern.giveBonus();
      done();
    }, BONUS_DELAY_MS);
  }, SOUND_DELAY_MS);
}

import { director } from '../../../../../engine';
import { Random } from '../../../../core/Random';
import { quarvel } from '../../../../quarvel';
import type { Actor } from '../Actor';
import { WordsExclamationView } from './WordsExclamationView';

const attacks = [
  { animation: 'attack1', sound: 'sc_welldone' },
  { animation: 'attack2', sound: 'sc_welldone2' },
  { animation: 'attack3', sound: 'sc_welldone3' },
] as const;
const sounds: Record<string, string> = {
  'messages:message.YouWin': 'win_effect',
  'messages:message.Shuffle': 'shuffle_effect',
};

/** A scene with a fighting character. */
export interface ActorScene {
  actor?: Actor;
}

/** Exclamations of games with a fighting character, which attacks at each word of praise. */
export class ActorExclamationView extends WordsExclamationView {
  protected override showMessage(message: string): void {
    let sound = sounds[message] ?? 'alert_effect';
    if (quarvel.exclamation.getCongratulations().includes(message)) {
      const attack = Random.mathChoose(attacks)!;
      ({ sound } = attack);
      (director.scene as ActorScene | undefined)?.actor?.animate(attack.animation, { noSFX: true });
    }
    super.showMessage(message);
    quarvel.audio.playSound(`@exclamations#url#${sound}`);
  }
}

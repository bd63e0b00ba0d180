import type { Step } from '../../../flow/Metha';
import { quarvel } from '../../../quarvel';
import { Button } from '../../../ui/buttons/Button';
import { getLocalizedText } from '../../../ui/text/getLocalizedText';
import { toCapitals } from '../../../ui/text/toCapitals';
import { windowSizes } from '../../../ui/window/windowSizes';
import type { Level } from '../../episodes/Level';
import { Boatswain } from '../../play/Boatswain';
import { decideNext } from '../../play/decideNext';

interface VictoryButtonOptions {
  level: Level;
  boatswain: Boatswain;
  onPressed: () => void;
}

/** The main button of the victory window. It tells the boatswain where the player goes next. */
export class VictoryWindowButton extends Button {
  constructor({ level, boatswain, onPressed }: VictoryButtonOptions) {
    const { caption, intent } = choose(level, boatswain);
    super({
      ...windowSizes.button,
      ...Button.Images.button_green,
      text: toCapitals(getLocalizedText(`messages:${caption}`)),
      onClicked: () => {
        if (intent) boatswain.intent = intent;
        onPressed();
      },
    });
  }
}

/** Without an intent, the boatswain goes back to where the player came from. */
function choose(level: Level, boatswain: Boatswain): { caption: string; intent?: Step } {
  if (level.episode.isDailyLevel() && !quarvel.dailyLevel?.isStartFromPortlet())
    return { caption: 'OK', intent: boatswain.DAILY_LEVEL_BACK_TO_MAIN };
  const next = decideNext(level);
  if (next === Boatswain.NEXT_INTENT) return { caption: 'Next', intent: boatswain.PLAY_NEXT };
  if (next === Boatswain.REPLAY_INTENT) return { caption: 'Replay', intent: (done) => boatswain.REPLAY(done) };
  return { caption: 'OK' };
}

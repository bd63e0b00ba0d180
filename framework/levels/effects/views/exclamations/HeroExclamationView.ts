import { delay, ease, easeInOut, forMode, removeSelf, scaleTo, sequence, show } from '../../../../../engine';
import { Color } from '../../../../core/styles/Color';
import { quarvel } from '../../../../quarvel';
import type { ExclamationKind } from '../../../Exclamation';
import { ExclamationView } from './ExclamationView';
import { exclamationFonts, exclamationStyle } from './exclamationStyle';

const DARK_RED = new Color(241, 15, 51);
const BLUE = new Color(0, 177, 249);
const colors: Record<string, Color> = {
  yeah: new Color(255, 35, 60),
  super: new Color(182, 248, 68),
  yay: BLUE,
  lets_go: new Color(233, 117, 38),
  ohyeah: new Color(194, 11, 227),
  oh: new Color(0, 209, 121),
  wow: DARK_RED,
};

const SOUND_DELAY_SECONDS = 0.6;
const SMALL = 0.1;

/** Sound and animation of the messages that have their own. */
const effects: Record<string, { sound: string; animation?: string }> = {
  'messages:message.YouWin': { sound: 'win_effect' },
  'messages:message.KeepGoing': { sound: 'go_on_effect' },
  'messages:message.Shuffle': { sound: 'shuffle_effect', animation: 'shuffle' },
};

/** Exclamations of games with heroes: each word of praise has its own colour, animation and sound. */
export class HeroExclamationView extends ExclamationView {
  constructor() {
    super();
    const { hero, height } = exclamationStyle;
    this.setContentSize(hero.width, height);
    this.setScale(forMode(hero.scale));
  }

  protected override showMessage(message: string, kind?: ExclamationKind | 'normal'): void {
    const isPraise = quarvel.exclamation.getCongratulations().includes(message);
    const { sound, animation = 'lets_go' } = isPraise
      ? { sound: `${message}_effect`, animation: message }
      : (effects[message] ?? { sound: 'normal_effect' });
    this.runEffects({ animation, sound, soundDelay: SOUND_DELAY_SECONDS });
    const color = colors[message] ?? (kind === 'warning' ? DARK_RED : BLUE);
    const font = { ...exclamationFonts.hero, color };
    const text = this.createText(isPraise ? `messages:message.${message}` : message, font);
    text.rotation = 10;
    text.setScale(SMALL);
    text.visible = false;
    text.runAction(
      sequence(delay(0.2), show(), ease(scaleTo(0.3, 1), easeInOut(3)), delay(0.55), scaleTo(0.3, SMALL), removeSelf()),
    );
  }
}

import { call, delay, Node, sequence } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { FingerView } from '../../../flow/forces/FingerView';
import { quarvel } from '../../../quarvel';
import { applyHover } from '../../../ui/pointer/applyHover';
import { onClick } from '../../../ui/pointer/onClick';
import { removeHover } from '../../../ui/pointer/removeHover';
import { Spine } from '../../../ui/spine/Spine';
import { generateTTFText } from '../../../ui/text/generateTTFText';
import { tooltipStyle } from '../../../ui/tooltip/tooltipStyle';
import type { BonusWorld } from '../BonusWorld';
import { bonusWorldStyle as style } from './bonusWorldStyles';

/** Number of levels at the lower edge of the screen, where a tooltip only fits above. */
const LOWEST_LEVELS = 3;
/** Time in the animation of a passed level at which its disc changes. */
const PASS_SECONDS = 0.4;
/** Delay of the sound after the start of a passed level's animation. */
const SOUND_DELAY_SECONDS = 1;

/** A level on the path. The current one can be pressed. */
export class BonusWorldLevelView extends Node {
  private readonly face: Spine;
  private finger?: Node;
  private tap?: ReturnType<typeof onClick>;

  /** `turn` is the side at which the path turns upwards here: -1 for the left one, 1 for the right one. */
  constructor(
    private readonly world: BonusWorld,
    private readonly levelNo: number,
    turn?: -1 | 1,
  ) {
    super();
    this.setContentSize2(style.level);
    this.setAnchorPoint(0.5, 0.5);
    const { skins, skinNumbers, turns } = style.variants[world.type];
    const distance = levelNo - world.getShownProgress();
    const isTurn = turns && turn !== undefined;
    this.face = new Spine(`@${world.config.bundle}#json#${isTurn ? 'level_turn_json' : 'level_json'}`);
    if (isTurn) this.face.scaleX = turn;
    if (skins) this.face.setSkin(`skin_${levelNo % skins}`);
    if (skinNumbers && distance >= 0) this.face.setSkin(String(levelNo));
    this.put(this.face);
    if (!skinNumbers) this.addNumber();
    this.face.setIdle(distance < 0 ? 'passed' : distance > 0 ? 'not_passed' : 'current');
    if (distance) this.explain(distance < 0 ? 'Passed' : 'NotPassed');
    else this.enable();
  }

  /** Plays the change from the current to a passed level. */
  pass(): void {
    this.face.setAnimationAndIdleAfter('c-p', 'passed');
    // Only levels that aren't passed have the skin with their number.
    if (style.variants[this.world.type].skinNumbers) this.runAfter(PASS_SECONDS, () => this.face.setSkin('default'));
    this.tap?.remove();
    this.finger?.removeFromParent();
    removeHover(this);
    this.explain('Passed');
    const play = call(() => quarvel.audio.playSound(`@${this.world.config.bundle}#url#pass_level_effect`));
    this.runAction(sequence(delay(SOUND_DELAY_SECONDS), play));
  }

  /** Plays the change to the current level. */
  begin(): void {
    this.face.setAnimationAndIdleAfter('np-c', 'current');
    quarvel.tooltipManager.remove(this);
    this.enable();
  }

  private addNumber(): void {
    const number = generateTTFText(this.levelNo + 1, FONTS.BONUS_WORLD_LEVEL_TEXT!);
    this.put(number, { y: style.number.y }, 1);
  }

  private enable(): void {
    applyHover(this);
    this.tap = onClick(this, () => this.world.getLevel(this.levelNo).onPressed());
    const finger = new FingerView(1, { control: 'bonus_world_finger' });
    finger.standardLoop({ delay: style.fingerDelay, delayOnBegin: true });
    this.put(finger, {}, 3);
    this.finger = finger;
  }

  private explain(state: 'Passed' | 'NotPassed'): void {
    const { above, below } = tooltipStyle.LOCATION;
    quarvel.tooltipManager.create(this, {
      text: `messages:BonusWorld${state}LevelTooltip`,
      position: this.levelNo < LOWEST_LEVELS ? above : below,
    });
  }
}

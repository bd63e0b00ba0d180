import {
  call,
  delay,
  fadeIn,
  fadeOut,
  type Node,
  removeSelf,
  Sprite,
  scaleTo,
  sequence,
  spawn,
} from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import type { Reward } from '../../../data/rewards/Reward';
import { quarvel } from '../../../quarvel';
import { HORIZONTAL } from '../../../ui/layout/arrangeWithMargins';
import { fitToBox } from '../../../ui/layout/fitToBox';
import { Spine } from '../../../ui/spine/Spine';
import { generateTTFText } from '../../../ui/text/generateTTFText';
import { RewardsListComponent } from '../../../windows/RewardsListComponent';
import type { SlotMachine, Spin } from '../SlotMachine';
import { SYMBOLS } from '../symbols';
import { ReelView } from './ReelView';
import { reelStyle, slotMachineStyle } from './slotMachineStyles';

/** The cabinet with its reels. Its display invites the player until it shows a prize. */
export class SlotMachineView extends Sprite {
  private readonly reels: readonly ReelView[];
  /** The prize or the invitation on the display. */
  private shown?: Node;

  constructor(private readonly machine: SlotMachine) {
    super('@slot_machine#frame#cabinet');
    const { width, margin, y } = slotMachineStyle.reel;
    this.reels = machine.reels.map((index, reel) => {
      const view = new ReelView(index);
      view.setPosition(this.width / 2 + (reel - 1) * (width + margin), y);
      this.addChild(view);
      return view;
    });
    this.invite();
  }

  private invite(): void {
    this.display(generateTTFText('messages:SlotMachineRulesWindow.text1', FONTS.SLOT_MACHINE_TEXT!));
  }

  /** Shows a spin and its prize, and pays it. */
  showSpin({ steps, reward }: Spin, done: () => void): void {
    this.shown?.runAction(sequence(fadeOut(0.3), removeSelf()));
    this.shown = undefined;
    quarvel.audio.playSound('@slot_machine#url#spin_sfx');
    let turning = steps.length;
    const stop = () => {
      turning--;
      if (turning > 0) return;
      const show = call(() => this.showPrize(reward, done));
      this.runAction(sequence(delay(reelStyle.pauseTime), show));
    };
    this.reels.forEach((reel, index) => {
      reel.spin(steps[index]!, { wait: index * reelStyle.delay, done: stop });
    });
  }

  private showPrize(reward: Spin['reward'], done: () => void): void {
    const line = this.machine.reels.map((index) => SYMBOLS[index]!);
    const areAlike = line.every(({ type }) => type === line[0]!.type);
    this.reels.forEach((reel, index) => {
      reel.highlight(areAlike || line[index]!.gold !== undefined);
    });
    if (!reward) {
      quarvel.audio.playSound('@slot_machine#url#no_reward_effect');
      this.invite();
      done();
      return;
    }
    this.machine.payPrize();
    this.celebrate(reward, () => this.showReward(reward, done));
  }

  /** Shows the kind of a prize in front of the reels. */
  private celebrate({ boosters }: Reward, done: () => void): void {
    const { y, scale } = slotMachineStyle.celebration;
    const kind = boosters ? 'boosters' : 'gold';
    const prize = new Spine(`@slot_machine#json#${kind}_prize_json`, scale);
    if (boosters) prize.setSkin(`booster_${Object.keys(boosters)[0]}`);
    prize.setPosition(this.width / 2, y);
    prize.setAnimation(0, boosters ? 'show_up' : 'animation2');
    prize.setCompleteListenerRemove(done);
    this.addChild(prize, 2);
    quarvel.audio.playSound(`@slot_machine#url#${kind}_effect`);
  }

  private showReward(reward: Reward, done: () => void): void {
    quarvel.audio.playSound('@main#url#reward_window_effect');
    const { iconScale } = slotMachineStyle.prize;
    const prize = new RewardsListComponent(reward, {
      font: FONTS.SLOT_MACHINE_TEXT,
      iconScale,
      reward: { direction: HORIZONTAL },
    });
    this.display(prize);
    done();
  }

  private display(content: Node): void {
    const { y, width, height } = slotMachineStyle.prize;
    fitToBox(content, { width, height });
    const { scaleX } = content;
    content.setPosition(this.width / 2, y);
    content.setScale(scaleX / 2);
    content.opacity = 0;
    this.addChild(content);
    this.shown = content;
    content.runAction(spawn(scaleTo(0.3, scaleX), fadeIn(0.3)));
  }
}

import { CountDown } from '../../../core/time/CountDown';
import { missionTypes } from '../../../data/missionTypes';
import type { Mission } from '../../../missions/Mission';
import { quarvel } from '../../../quarvel';
import type { LevelScene } from './LevelScene';
import { RewardElementView, rewardElementStyle } from './RewardElementView';

const { TYPE_COMBO, TYPE_COLLECT_MARK, TYPE_BURN_NEARBY, TYPE_LETTER } = missionTypes;
/** Tournaments whose counter is enlarged for a moment with each item. */
const growing: readonly number[] = [TYPE_COLLECT_MARK, TYPE_BURN_NEARBY, TYPE_LETTER];

/** Counts the items of a tournament that the player has collected in the level. */
export class CloversView extends RewardElementView {
  constructor(
    scene: LevelScene,
    private readonly mission: Mission,
  ) {
    super(scene, {
      name: mission.entry.name,
      icon: mission.getIcon()!,
      reward: 'clover',
      targetName: 'clovers',
      control: 'rewardElementClover',
      tooltip: { text: 'messages:CloversTooltip', control: 'cloversViewTooltip' },
    });
    this.visible = !rewardElementStyle.hideOnStart;
    scene.game.onCloverAdded = this.createListener(() => this.onAdded());
    // Items don't count after the end of the tournament.
    const end = new CountDown(mission.getTimeLeft(), { onFinish: () => this.leave() });
    this.registerCleanupCallback(() => end.remove());
  }

  private leave(): void {
    this.visible = false;
  }

  protected override animateAdded(): void {
    this.visible = this.mission.isRunning();
    const { type } = this.mission;
    if (type === TYPE_COMBO) this.rotateAnimation();
    if (growing.includes(type)) this.growAnimation();
    quarvel.audio.playSound('@gamemessage#url#tournament_element_collected');
  }
}

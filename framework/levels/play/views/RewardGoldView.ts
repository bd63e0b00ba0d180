import { quarvel } from '../../../quarvel';
import type { LevelScene } from './LevelScene';
import { RewardElementView } from './RewardElementView';

/** Counts the gold that the level will pay. */
export class RewardGoldView extends RewardElementView {
  constructor(scene: LevelScene) {
    super(scene, {
      name: 'gold',
      icon: '@menubar#frame#coin_png',
      reward: 'gold',
      targetName: 'levelGold',
      control: 'rewardElementGold',
      tooltip: { text: 'messages:RewardGoldTooltip' },
    });
    scene.game.onGoldRewardAdded = this.createListener(() => this.onAdded());
  }

  protected override animateAdded(): void {
    this.growAnimation();
    quarvel.audio.playSound('@main#url#shop_buy_effect');
  }
}

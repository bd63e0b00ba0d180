import { Node } from '../../../../engine';
import { quarvel } from '../../../quarvel';
import { applyHover } from '../../../ui/pointer/applyHover';
import { removeHover } from '../../../ui/pointer/removeHover';
import { Spine } from '../../../ui/spine/Spine';
import { tooltipStyle } from '../../../ui/tooltip/tooltipStyle';
import type { BonusWorld, BonusWorldChest } from '../BonusWorld';
import { bonusWorldStyle as style } from './bonusWorldStyles';

/** A chest on the path. While it is closed, a tooltip lists its contents. */
export class BonusWorldChestView extends Node {
  private readonly chest: Spine;

  constructor(
    private readonly world: BonusWorld,
    record: BonusWorldChest,
  ) {
    super();
    this.setContentSize2(style.level);
    this.setAnchorPoint(0.5, 0.5);
    const { bundle, localizationPrefix } = world.config;
    const index = world.listChests().indexOf(record);
    const isOpen = world.isRewardReceived(record);
    this.chest = new Spine(`@${bundle}#json#chest_json`);
    this.chest.setSkin(`skin_${index}`);
    this.chest.setIdle(isOpen ? 'idle_open' : 'idle');
    this.put(this.chest);
    if (isOpen) return;
    applyHover(this);
    quarvel.tooltipManager.create(this, {
      text: `messages:${localizationPrefix}.BonusWorld.RewardTooltip`,
      rewards: record.reward,
      position: index === 0 ? tooltipStyle.LOCATION.above : tooltipStyle.LOCATION.below,
    });
  }

  open(done: () => void): void {
    removeHover(this);
    quarvel.tooltipManager.remove(this);
    quarvel.audio.playSound(`@${this.world.config.bundle}#url#prize_sfx`);
    this.chest.setCompleteListenerOnce(done);
    this.chest.setAnimationAndIdleAfter('open', 'idle_open');
  }
}

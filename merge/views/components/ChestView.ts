import { Node } from '../../../engine';
import { Spine } from '../../../framework/ui/spine/Spine';
import type { Chest } from '../../model/components/Chest';
import { getGame } from '../../model/Game';
import type { UnitView } from '../units/UnitView';
import { chestStyle } from './componentStyles';

/**
 * The glow of the two most valuable chests of a family, and the energy star on every chest while chests give energy.
 */
export class ChestView extends Node {
  private energyIcon?: Spine;

  constructor(
    private readonly chest: Chest,
    private readonly parentUnitView: UnitView,
  ) {
    super();
    this.addGlow();
    if (chest.isEnergyAvailable()) this.showEnergyIcon();
    // Not a `createListener`: the chest's contents must be paid even after this view is gone.
    chest.openAnimation = (energy) => this.openChest(energy);
    chest.onShowEnergyIcon = this.createListener(() => this.showEnergyIcon());
    chest.onHideEnergyIcon = this.createListener(() => this.hideEnergyIcon());
  }

  private addGlow(): void {
    const { unit } = this.parentUnitView;
    const rank = unit.stage - unit.getFamily().units.length + 4;
    if (unit.code === 'sacks' || rank < 2) return;
    const glow = new Spine('@chests#json#chest_animation_json');
    glow.setIdle(`stage${rank}`);
    this.addChild(glow);
  }

  private openChest(energy: number | false): void {
    const { energyIcon, parentUnitView } = this;
    if (energy) {
      const source = energyIcon?.running ? energyIcon : undefined;
      getGame().addReward('energy', energy, source, { beginScale: 0.8, withoutDelta: true });
    }
    parentUnitView.playAppearance();
  }

  private showEnergyIcon(): void {
    if (this.energyIcon) return;
    const { width, anchorX } = this.parentUnitView;
    const { x, y, scale } = chestStyle.energyIcon;
    const type = this.chest.getEnergyType();
    const star = new Spine('@merge#json#energy_star');
    star.setPosition(x + width * (anchorX - 0.5), y);
    star.setScale(scale);
    star.setAnimationAndIdleAfter(`${type}_emergence`, `${type}_idle`);
    this.addChild(star);
    this.energyIcon = star;
  }

  private hideEnergyIcon(): void {
    const { energyIcon } = this;
    this.energyIcon = undefined;
    energyIcon?.stopAllActions();
    energyIcon?.setCompleteListenerRemove();
    energyIcon?.setAnimation(0, `${this.chest.getEnergyType()}_disappearance`, false);
  }
}

import { noop } from '../../../framework/core/noop';
import { missionTypes } from '../../../framework/data/missionTypes';
import { quarvel } from '../../../framework/quarvel';
import { Component } from '../Component';
import { displayOnTap, waitForSqueeze } from '../displayOnTap';
import { getGame } from '../Game';
import { hasPreviewSwitch } from '../hasPreviewSwitch';
import { Map2d } from '../Map2d';
import { playEffect } from '../playEffect';
import { type ChestOdds, chestOdds, listChestReach } from '../prizeRules/chestOdds';
import { listChestPrizes } from '../prizeRules/listChestPrizes';
import type { UnitKind } from '../UnitRecord';
import { hasRoom } from './hasRoom';

/** A chest or sack: opened, it leaves its things around it. While energy is offered, there is energy inside too. */
export class Chest extends Component {
  /** What may come out of such a chest, in percent. */
  static ListPrizeProb(chest: UnitKind): ChestOdds {
    return chestOdds(getGame(), chest);
  }

  /** Small, middle or big mark of the energy inside. */
  static calcEnergyType(amount: number): 1 | 2 | 3 {
    if (amount > 15) return 3;
    return amount > 5 ? 2 : 1;
  }

  /** Plays the opening and pays the energy that the chest shows. */
  openAnimation: () => void = () => {
    const energy = this.isEnergyAvailable();
    if (energy) this.game.addReward('energy', energy, this.unit);
  };
  onChangeExtraPrizes: () => void = noop;
  onShowEnergyIcon: () => void = noop;
  onHideEnergyIcon: () => void = noop;

  extraPrizes: readonly UnitKind[] = [];

  override handleClick(): boolean {
    this.unit.onSqueeze();
    playEffect('collectible', 'coins_fly_finish_effect');
    if (hasPreviewSwitch('skipOpenChestWindow')) this.open();
    else {
      displayOnTap(this.unit, {
        focus: 'openChestWindow',
        actions: [waitForSqueeze, quarvel.metha.showWindow('OpenChestWindow', this)],
      });
    }
    return true;
  }

  /** The same list each time for the same cell, as long as the player learns nothing new. */
  listPrize(): UnitKind[] {
    return listChestPrizes(this.game, this.unit);
  }

  /** All that the chest could hold for this player. */
  listAvailable(): UnitKind[] {
    return listChestReach(this.game, this.unit);
  }

  /** With too little room the chest stays shut. */
  open(): void {
    const { game, unit } = this;
    const prizes = this.listPrize();
    const all = [...this.extraPrizes, ...prizes];
    // The chest leaves its own cell to one of them.
    if (!hasRoom(game, all.length - 1)) return;
    game.gameEvent('prizeharvested', { affected: unit, prizes });
    unit.remove(true);
    const isFast = hasPreviewSwitch('fastSpawnPrizes');
    const units = all.map((prize) => this.createUnit({ ...prize }));
    game.spawn(units, unit, {
      radius: Map2d.RADIUS_BIG,
      ...(isFast && { wysiwygExplosionChest: true, skipCheckScreen: true }),
    });
    this.openAnimation();
  }

  /** Something on top, for watching an advert. */
  setExtraPrizes(prizes: UnitKind | readonly UnitKind[]): void {
    this.extraPrizes = 'code' in prizes ? [prizes] : prizes;
    this.onChangeExtraPrizes();
  }

  getEnergyAmount(): number {
    return this.unit.getData().energyPrize ?? 0;
  }

  getEnergyType(): 1 | 2 | 3 {
    return Chest.calcEnergyType(this.getEnergyAmount());
  }

  /** The amount, or false while no energy is offered. */
  isEnergyAvailable(): number | false {
    const isOffered = () => quarvel.missionManager.findByType(missionTypes.TYPE_ENERGY_TIME)?.isRunning();
    return this.alwaysEnergy() || isOffered() ? this.getEnergyAmount() : false;
  }

  alwaysEnergy(): boolean {
    return this.unit.code === 'dailytaskchest';
  }
}

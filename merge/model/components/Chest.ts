import { noop } from '../../../framework/core/noop';
import { hasPreviewSwitch } from '../../../framework/data/hasPreviewSwitch';
import { missionTypes } from '../../../framework/data/missionTypes';
import { quarvel } from '../../../framework/quarvel';
import { Component } from '../Component';
import { displayOnTap, waitForSqueeze } from '../displayOnTap';
import { getGame } from '../Game';
import { Map2d } from '../Map2d';
import { type ChestOdds, chestOdds, listChestReach } from '../prizeRules/chestOdds';
import { listChestPrizes } from '../prizeRules/listChestPrizes';
import type { UnitKind } from '../UnitRecord';
import { hasRoom } from './hasRoom';

/** A chest or sack. Opening it places its contents around it. During the energy event it contains energy too. */
export class Chest extends Component {
  /** Returns the possible contents of a chest with their odds in percent. */
  static ListPrizeProb(chest: UnitKind): ChestOdds {
    return chestOdds(getGame(), chest);
  }

  /** Returns the size of the energy icon: small, medium or large. */
  static calcEnergyType(amount: number): 1 | 2 | 3 {
    if (amount > 15) return 3;
    return amount > 5 ? 2 : 1;
  }

  /** Plays the opening and pays the energy inside. */
  openAnimation: (energy: number | false) => void = (energy) => {
    if (energy) this.game.addReward('energy', energy, this.unit);
  };
  onChangeExtraPrizes: () => void = noop;
  onShowEnergyIcon: () => void = noop;
  onHideEnergyIcon: () => void = noop;

  extraPrizes: readonly UnitKind[] = [];

  override handleClick(): boolean {
    this.unit.onSqueeze();
    quarvel.audio.playSound('@collectible#url#coins_fly_finish_effect');
    if (hasPreviewSwitch('skipOpenChestWindow')) this.open();
    else {
      displayOnTap(this.unit, {
        focus: 'openChestWindow',
        actions: [waitForSqueeze, quarvel.metha.showWindow('OpenChestWindow', this)],
      });
    }
    return true;
  }

  /** Returns the same list for the same cell, until the player discovers a new unit. */
  listPrize(): UnitKind[] {
    return listChestPrizes(this.game, this.unit);
  }

  /** Returns everything that the chest could contain for this player. */
  listAvailable(): UnitKind[] {
    return listChestReach(this.game, this.unit);
  }

  /** Opens the chest, if there are enough free cells. `energy` is what the player was shown before the event ended. */
  open(energy = this.isEnergyAvailable()): void {
    const { game, unit } = this;
    const prizes = this.listPrize();
    const all = [...this.extraPrizes, ...prizes];
    // One prize takes the chest's own cell.
    if (!hasRoom(game, all.length - 1)) return;
    game.gameEvent('prizeharvested', { affected: unit, prizes });
    unit.remove(true);
    const isFast = hasPreviewSwitch('fastSpawnPrizes');
    const units = all.map((prize) => this.createUnit({ ...prize }));
    game.spawn(units, unit, {
      radius: Map2d.RADIUS_BIG,
      ...(isFast && { wysiwygExplosionChest: true, skipCheckScreen: true }),
    });
    this.openAnimation(energy);
  }

  /** Adds prizes for watching an ad. */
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

  /** Returns the amount, or false outside the energy event. */
  isEnergyAvailable(): number | false {
    const isOffered = () => quarvel.missionManager.findByType(missionTypes.TYPE_ENERGY_TIME)?.isRunning();
    return this.alwaysEnergy() || isOffered() ? this.getEnergyAmount() : false;
  }

  alwaysEnergy(): boolean {
    return this.unit.code === 'dailytaskchest';
  }
}

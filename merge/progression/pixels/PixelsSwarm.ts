import type { Node, Point } from '../../../engine';
import { Random } from '../../../framework/core/Random';
import { missionTypes } from '../../../framework/data/missionTypes';
import { dailyTaskTypes } from '../../../framework/missions/dailyTaskTypes';
import { quarvel } from '../../../framework/quarvel';
import { Game } from '../../model/Game';
import { playEffect } from '../../model/playEffect';

export type PixelType = 'fruit' | 'energy' | 'coins';

interface PixelKind {
  type: PixelType;
  /** How many there are for each bug that brings fruit. */
  amountCoef: number;
  /** They come only while it runs. */
  mission?: number;
  /** The least and the most that one brings. */
  amount?: readonly [number, number];
}

const PixelsSwarmConfig: readonly PixelKind[] = [
  { type: 'fruit', amountCoef: 1 },
  { type: 'energy', amountCoef: 0.5, mission: missionTypes.TYPE_ENERGY_FEAST, amount: [4, 9] },
  { type: 'coins', amountCoef: 0.5, mission: missionTypes.TYPE_COINS_FEAST, amount: [10, 20] },
];

interface SwarmOptions {
  /** How many bring fruit. */
  amount: number;
  onFirstCollected: () => void;
  onFinish: () => void;
}

const SOUND = 'spawn_beetle_effect';

/** One swarm of magic bugs: who is in it, and what they bring. */
export class PixelsSwarm {
  /** The last one has gone. */
  readonly onFinish: () => void;
  private pixelCollected = false;

  constructor(private readonly options: SwarmOptions) {
    this.onFinish = options.onFinish;
  }

  createPixels(): PixelType[] {
    const { missionManager } = quarvel;
    const kinds = PixelsSwarmConfig.filter(
      ({ mission }) => mission === undefined || missionManager.findByType(mission)?.isRunning(),
    );
    return Random.shuffle(
      kinds.flatMap(({ type, amountCoef }) => Array(Math.ceil(this.options.amount * amountCoef)).fill(type)),
    );
  }

  /** Gives what a caught bug brings. False when the island has no room for it: the bug can be caught again. */
  pixelCollectPrize(type: PixelType, pixel: Node, parentWorldPosition: Point): boolean {
    const { amount } = PixelsSwarmConfig.find((kind) => kind.type === type)!;
    if (!amount) {
      if (!this.spawnFruit(pixel, parentWorldPosition)) return false;
    } else {
      playEffect('merge', SOUND);
      Game.currentGame!.addReward(type, Random.random(...amount), pixel, { withoutDelta: true });
    }
    if (!this.pixelCollected) this.options.onFirstCollected();
    this.pixelCollected = true;
    quarvel.dailyTasks.addProgress(dailyTaskTypes.CLAIM_BUGS);
    return true;
  }

  /** It comes from a place over the island: what finds no room there isn't kept for later. */
  private spawnFruit(pixel: Node, parentWorldPosition: Point): boolean {
    const game = Game.currentGame!;
    const code = Random.choose(game.unitsLibrary.listAvailableByType('fruit'))!;
    const left = game.spawn([game.createUnit({ code, stage: 0 })], game.onFindCell(pixel), {
      parentWorldPosition,
      sound: SOUND,
    });
    return left.length === 0;
  }
}

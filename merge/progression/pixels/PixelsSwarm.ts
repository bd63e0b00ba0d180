import type { Node, Point } from '../../../engine';
import { Random } from '../../../framework/core/Random';
import { missionTypes } from '../../../framework/data/missionTypes';
import { dailyTaskTypes } from '../../../framework/missions/dailyTaskTypes';
import { quarvel } from '../../../framework/quarvel';
import { getGame } from '../../model/Game';

export type PixelType = 'fruit' | 'energy' | 'coins';

interface PixelKind {
  type: PixelType;
  /** Number of these pixels for each one with fruit. */
  amountCoef: number;
  /** Mission type that must be running. */
  mission?: number;
  /** Range of the reward of one pixel. */
  amount?: readonly [number, number];
}

const PixelsSwarmConfig: readonly PixelKind[] = [
  { type: 'fruit', amountCoef: 1 },
  { type: 'energy', amountCoef: 0.5, mission: missionTypes.TYPE_ENERGY_FEAST, amount: [4, 9] },
  { type: 'coins', amountCoef: 0.5, mission: missionTypes.TYPE_COINS_FEAST, amount: [10, 20] },
];

interface SwarmOptions {
  /** Number of pixels with fruit. */
  amount: number;
  onFirstCollected: () => void;
  onFinish: () => void;
}

const SOUND = '@merge#url#spawn_beetle_effect';

/** One swarm of pixels, with their rewards. */
export class PixelsSwarm {
  /** Must be called when the last pixel has left the screen. */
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

  /** Gives the reward of a caught pixel. Returns false when the island has no room: the pixel can be caught again. */
  pixelCollectPrize(type: PixelType, pixel: Node, parentWorldPosition: Point): boolean {
    const { amount } = PixelsSwarmConfig.find((kind) => kind.type === type)!;
    if (!amount) {
      if (!this.spawnFruit(pixel, parentWorldPosition)) return false;
    } else {
      quarvel.audio.playSound(SOUND);
      getGame().addReward(type, Random.random(...amount), pixel, { withoutDelta: true });
    }
    if (!this.pixelCollected) this.options.onFirstCollected();
    this.pixelCollected = true;
    quarvel.dailyTasks.addProgress(dailyTaskTypes.CLAIM_BUGS);
    return true;
  }

  /** Returns false when there is no free cell; the fruit isn't kept for later. */
  private spawnFruit(pixel: Node, parentWorldPosition: Point): boolean {
    const game = getGame();
    const code = Random.choose(game.unitsLibrary.listAvailableByType('fruit'))!;
    const left = game.spawn([game.createUnit({ code, stage: 0 })], game.onFindCell(pixel), {
      parentWorldPosition,
      sound: SOUND,
    });
    return left.length === 0;
  }
}

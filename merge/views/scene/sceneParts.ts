import type { Node } from '../../../engine';
import { SideBarView } from '../../../framework/hud/views/SideBarView';
import type { Merge } from '../../model/Merge';
import type { Worker } from '../../progression/workers/Worker';
import { MergeAdviceView } from '../hints/MergeAdviceView';
import { CenterHint } from '../hud/CenterHint';
import { WorkerView } from '../workers/WorkerView';
import type { MergeScene } from './MergeScene';

/** What stands around the island. Whoever makes a part names it here. */
export const sceneParts: {
  /** The icons at the side; `silent` when they only adapt to a new size. */
  createSideBar?: (options: { silent: boolean }) => Node;
  /** The line of text that explains what the player can do. */
  createCenterHint?: (game: Merge) => Node;
  /** Shows where a worker works. */
  createWorker?: (worker: Worker) => Node;
  /** Points at what the player can do next. */
  addAdvice?: (game: Merge, scene: MergeScene) => void;
} = {
  createSideBar: (options) => new SideBarView(options),
  createCenterHint: (game) => new CenterHint(game),
  createWorker: (worker) => new WorkerView(worker),
  addAdvice: (game, scene) => void new MergeAdviceView(game, scene),
};

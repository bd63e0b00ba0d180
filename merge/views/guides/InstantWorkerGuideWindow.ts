import { getGame } from '../../model/Game';
import type { UnitKind } from '../../model/UnitRecord';
import { GuideWindow } from './GuideWindow';
import { each, image, sprite, unit } from './ScenePart';

/** Explains the instant worker, which is merged from parts and finishes a building at once. */
export class InstantWorkerGuideWindow extends GuideWindow {
  constructor(worker: UnitKind) {
    const { code, stage } = worker;
    super({
      name: 'InstantWorkerGuideWindow',
      title: getGame().unitsLibrary.getUnitName(worker),
      scenes: [
        [
          unit({ code, stage: stage - 1 }, { y: 120, scale: 1.2 }),
          image('white_arrows'),
          ...each([{ x: -115 }, { x: 0 }, { x: 115 }], ({ x }) =>
            unit({ code, stage: stage - 2 }, { x, y: -120, scale: 1.2 }),
          ),
        ],
        [image('blue_light', { scale: 1.1 }), unit(worker, { scale: 2.4 }), image('light_foreground', { scale: 1.3 })],
        [
          unit({ code: 'wood', stage: 3 }, { y: 120, scale: 1.4 }),
          sprite('@mergeui#frame#attention_exclamation', { x: 80, y: 190 }),
          image('white_up_arrow', { y: 10 }),
          image('rays', { y: -120, scale: 0.8 }),
          unit(worker, { y: -115, scale: 1.4 }),
          image('hand', { x: 80, y: -150 }),
        ],
      ],
    });
  }
}

import { getGame } from '../../model/Game';
import type { UnitKind } from '../../model/UnitRecord';
import { GuideWindow } from './GuideWindow';
import { each, image, unit } from './ScenePart';

/** Explains how a castle is built from the units of its family. */
export class CastleGuideWindow extends GuideWindow {
  /** @param castle the last stage of its family */
  constructor(castle: UnitKind) {
    const { code, stage } = castle;
    const name = 'CastleGuideWindow';
    super({
      name,
      title: getGame().unitsLibrary.getUnitName(castle),
      scenes: [
        [
          image('blue_light', { y: 95 }),
          unit({ code, stage: stage - 2 }, { y: 95 }),
          image('light_foreground', { y: 95 }),
          image('light_drops', { y: -30 }),
          ...each([{ x: -110 }, { x: 0 }, { x: 110 }], ({ x }) =>
            unit({ code, stage: stage - 3 }, { x, y: x ? -95 : -130, scale: 0.85 }),
          ),
        ],
        [
          ...each([{ x: -90 }, { x: 90 }], ({ x }) => unit({ code, stage: stage - 2 }, { x, y: 125, scale: 0.8 })),
          image('white_arrows', { y: 45, rotation: 180 }),
          unit({ code, stage: stage - 1 }, { y: -50, scale: 0.9 }),
          image('progress_bar', { x: 20, y: -175 }),
          unit(castle, { x: -110, y: -170, scale: 0.3 }),
        ],
        [image('yellow_light', { y: 40 }), unit(castle, { y: 45, scale: 1 }), image('crystals', { y: -130 })],
      ],
    });
  }
}

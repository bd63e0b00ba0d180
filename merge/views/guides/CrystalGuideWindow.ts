import { getLastStage } from '../../model/families/Families';
import { getGame } from '../../model/Game';
import type { UnitKind } from '../../model/UnitRecord';
import { GuideWindow } from './GuideWindow';
import { each, image, unit } from './ScenePart';

/** Explains the crystal, which replaces any missing unit in a merge. */
export class CrystalGuideWindow extends GuideWindow {
  constructor(crystal: UnitKind) {
    const { code } = crystal;
    const last = getLastStage(code);
    const coins = (stage: number, place: { x: number; y: number }) => unit({ code: 'coins', stage }, place);
    super({
      name: 'CrystalGuideWindow',
      title: getGame().unitsLibrary.getUnitName(crystal),
      scenes: [
        [
          unit({ code, stage: last - 1 }, { y: 130, scale: 1.4 }),
          image('white_arrows'),
          ...each([{ x: -115 }, { x: 0 }, { x: 115 }], ({ x }) =>
            unit({ code, stage: last - 2 }, { x, y: -120, scale: 1.2 }),
          ),
        ],
        [image('blue_light', { scale: 0.9 }), unit({ code, stage: last }, { scale: 1.8 }), image('light_foreground')],
        [
          ...each([{ y: 110 }, { x: -88, y: -60 }, { x: 88, y: -60 }, { y: -112 }], (place) =>
            image('lit_tile', { ...place, scale: 0.95 }),
          ),
          coins(3, { x: 0, y: 140 }),
          image('white_up_arrow', { y: 20 }),
          coins(2, { x: -88, y: -40 }),
          coins(2, { x: 88, y: -40 }),
          image('white_plus', { y: -55 }),
          unit({ code, stage: last }, { y: -95 }),
        ],
      ],
    });
  }
}

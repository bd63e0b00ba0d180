import { getGame } from '../../model/Game';
import type { UnitKind } from '../../model/UnitRecord';
import { GuideWindow } from './GuideWindow';
import { each, image, unit } from './ScenePart';

/** Explains a generator of raw materials. */
export class GeneratorGuideWindow extends GuideWindow {
  constructor(generator: UnitKind) {
    const source = generator.code.replace('generator', 'source');
    super({
      name: 'CastleWindow',
      texts: 'GeneratorGuideWindow',
      title: getGame().unitsLibrary.getUnitName(generator),
      scenes: [
        [image('yellow_light'), unit(generator, { scale: 1.2 })],
        [
          image('blue_light', { scale: 0.7, y: 100 }),
          unit({ code: source, stage: 0 }, { x: -100, y: -130, scale: 1.3 }),
          unit({ code: source, stage: 2 }, { x: 95, y: -80, scale: 1.5 }),
          unit({ code: source, stage: 4 }, { y: 100, scale: 1.7 }),
        ],
        [
          ...each([{ x: -100 }, { x: 100 }, { y: -70 }], ({ x, y = 0 }) =>
            unit({ code: source, stage: 2 }, { x, y: y - 105, scale: 1 }),
          ),
          image('white_plus', { y: -95 }),
          image('white_up_arrow', { y: -10 }),
          unit({ code: source, stage: 3 }, { y: 115, scale: 1.1 }),
        ],
      ],
    });
  }
}

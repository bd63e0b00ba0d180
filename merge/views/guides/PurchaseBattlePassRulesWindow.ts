/*
 * Builds a three-card guide from scene parts: the shops, then a hero chest with a star and a
 * pointing hand, then the shared prize illustration.
 */
import { UnitOnCell } from '../units/UnitOnCell';
import { GuideWindow } from './GuideWindow';
import { figure, image, prizes, unit } from './ScenePart';

/**
 * Offsets from the middle of the illustration, with y growing upwards: 125 is the top stall and
 * -125 the bottom one.
 */
const stalls = [
  { code: 'fruitshop', x: -30, y: 125 },
  { code: 'resourceshop', x: 45, y: 0 },
  { code: 'discountshop', x: -30, y: -125 },
];

/** Explains the battle pass of the shopping season. */
export class PurchaseBattlePassRulesWindow extends GuideWindow {
  constructor() {
    super({
      name: 'PurchaseBattlePassRulesWindow',
      title: 'messages:PurchaseBattlePassRulesWindow.title',
      scenes: [
        stalls.flatMap(({ code, x, y }) => [
          image('blue_light', { x, y, scale: 0.6 }),
          unit({ code, stage: 0 }, { x, y, scale: 1.1 }),
        ]),
        [
          { draw: () => new UnitOnCell({ code: 'herochest', stage: 2 }, { scale: 1.6 }), y: -60 },
          figure('@merge#json#battle_star', 'idle', { y: 130, scale: 1.7 }),
          image('hand', { x: 70, y: 80 }),
        ],
        prizes,
      ],
    });
  }
}

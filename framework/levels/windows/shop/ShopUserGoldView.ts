import { type Node, Sprite } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { rewardIcons } from '../../../data/rewards/getDisplayData';
import { quarvel } from '../../../quarvel';
import { fitToBox } from '../../../ui/layout/fitToBox';
import { Layout } from '../../../ui/layout/Layout';
import { Spine } from '../../../ui/spine/Spine';
import { createScale9Sprite } from '../../../ui/sprites/createScale9Sprite';
import { generateTTFText } from '../../../ui/text/generateTTFText';
import { BoostersBefore } from '../../boosters/BoostersBefore';

export const shopUserGoldViewStyle = styleTable('ShopUserGoldView', {
  background: '@tile_shop#frame#tile_stripe_png',
  padding: { x: 40, y: 12 },
  icon: { width: 52, height: 52 },
  margin: 10,
  groupMargin: 34,
  /** `growthScale`: how much larger the character is than its place in the line. */
  person: { json: '@tile_shop#json#shop_person_json', width: 90, height: 72, growthScale: 1.6 },
});

/** Boosters that are used during a match-3 level. */
const IN_LEVEL = [0, 1, 2];

/** Line below the shop's tiles: the gold and the boosters that the player has. */
export class ShopUserGoldView extends Layout {
  static isAvailable(): boolean {
    return BoostersBefore.isAvailable({ ignoreProgress: true });
  }

  constructor() {
    const { background, padding, groupMargin, person } = shopUserGoldViewStyle;
    const { boostersCounter, config, user } = quarvel;
    const title = generateTTFText('messages:YouHaveAmount', FONTS.BUTTON_TEXT!);
    const ids =
      config.type === 'match3'
        ? IN_LEVEL.filter((id) => boostersCounter.canUse(id))
        : BoostersBefore.GetAppropriateTypes();
    const boosters = ids.map((id) => createAmount(boostersCounter.getAmount(id), rewardIcons[id]!));
    const figure = new Spine(person.json);
    figure.setIdle('animation');
    fitToBox(figure, person);
    super([title, createAmount(user.gold, rewardIcons.gold!), ...boosters, figure], { margin: groupMargin, padding });
    figure.setScale(person.growthScale * figure.scaleX);
    const plate = createScale9Sprite(background);
    plate.setContentSize(this.width, this.height);
    plate.setPosition(this.width / 2, this.height / 2);
    super.addChild(plate, -1);
  }
}

function createAmount(amount: number, icon: string): Node {
  const { icon: box, margin } = shopUserGoldViewStyle;
  const picture = new Sprite(`@reward_icons#frame#${icon}`);
  fitToBox(picture, box);
  return new Layout([generateTTFText(amount, FONTS.BUTTON_TEXT!), picture], { margin });
}

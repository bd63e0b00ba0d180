import { backOut, delay, ease, fadeIn, fadeOut, moveTo, Node, Sprite, scaleTo, sequence } from '../../../../engine';
import { formatAmount } from '../../../core/formatAmount';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { rewardIcons } from '../../../data/rewards/getDisplayData';
import { quarvel } from '../../../quarvel';
import { createBox } from '../../../ui/layout/createBox';
import { fitToBox } from '../../../ui/layout/fitToBox';
import { Layout } from '../../../ui/layout/Layout';
import { Spine } from '../../../ui/spine/Spine';
import { createPlate } from '../../../ui/sprites/createPlate';
import { generateTTFText } from '../../../ui/text/generateTTFText';
import { BoostersBefore } from '../../boosters/BoostersBefore';

export const shopUserGoldViewStyle = styleTable('ShopUserGoldView', {
  background: '@tile_shop#frame#tile_stripe_png',
  padding: { x: 40, y: 12 },
  icon: { width: 52, height: 52 },
  margin: 14,
  groupMargin: 34,
  /** `growthScale`: how much larger the character is than its place in the line. */
  person: { json: '@tile_shop#json#shop_person_json', width: 90, height: 72, growthScale: 1.6 },
  /** True to let the character look at the text. */
  mirrorPerson: false,
});

/** Boosters that are used during a match-3 level. */
const IN_LEVEL = [0, 1, 2];
/** The shop's tiles appear first. */
const DELAY_SECONDS = 0.5;

/** Line below the shop's tiles: the gold and the boosters that the player has. */
export class ShopUserGoldView extends Node {
  private readonly text: Layout;
  private readonly figure: Spine;

  static isAvailable(): boolean {
    return BoostersBefore.isAvailable({ ignoreProgress: true });
  }

  constructor({ mirrorPerson = shopUserGoldViewStyle.mirrorPerson } = {}) {
    super();
    const { background, padding, groupMargin, person } = shopUserGoldViewStyle;
    const { boostersCounter, config, user } = quarvel;
    const title = generateTTFText('messages:YouHaveAmount', FONTS.BUTTON_TEXT!);
    const ids =
      config.type === 'match3'
        ? IN_LEVEL.filter((id) => boostersCounter.canUse(id))
        : BoostersBefore.GetAppropriateTypes();
    const boosters = ids.map((id) => createAmount(boostersCounter.getAmount(id), rewardIcons[id]!));
    const place = createBox(person);
    const parts = [title, createAmount(formatAmount(user.gold), rewardIcons.gold!), ...boosters, place];
    this.text = new Layout(parts, { margin: groupMargin, padding });
    this.setContentSize2(this.text.width, this.text.height);
    this.text.put(createPlate(background, this), {}, -1);
    this.put(this.text);
    this.figure = new Spine(person.json);
    this.figure.setIdle('animation');
    fitToBox(this.figure, person);
    this.figure.setScale(person.growthScale * this.figure.scaleX);
    if (mirrorPerson) this.figure.scaleX *= -1;
    // In Arabic, the line begins on the right.
    this.put(this.figure, { x: place.getBoundingBox().x + (person.width - this.width) / 2 });
    this.showUp();
  }

  private showUp(): void {
    const { figure, text } = this;
    const { x, y } = figure;
    text.opacity = 0;
    text.runAction(sequence(delay(DELAY_SECONDS), fadeIn(0.6)));
    figure.setPosition(x, -1.2 * figure.height * figure.scaleY);
    figure.runAction(sequence(delay(DELAY_SECONDS), ease(moveTo(0.5, x, y), backOut)));
  }

  /** Disappears together with the tiles. */
  close(): void {
    this.figure.runAction(scaleTo(0.2, 0));
    this.text.runAction(fadeOut(0.4));
  }
}

function createAmount(amount: number | string, icon: string): Node {
  const { icon: box, margin } = shopUserGoldViewStyle;
  const image = new Sprite(`@reward_icons#frame#${icon}`);
  fitToBox(image, box);
  return new Layout([generateTTFText(amount, FONTS.BUTTON_TEXT!), image], { margin });
}

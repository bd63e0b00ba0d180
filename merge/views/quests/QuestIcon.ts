import { type NineSlice, Node, Sprite } from '../../../engine';
import { quarvel } from '../../../framework/quarvel';
import { fitDrawnPart } from '../../../framework/ui/layout/fitDrawnPart';
import { onClick } from '../../../framework/ui/pointer';
import { createScale9Sprite } from '../../../framework/ui/sprites/createScale9Sprite';
import type { Quest } from '../../progression/quests/Quest';
import { getUnitImage } from '../units/getUnitImage';
import { QuestProgressView } from './QuestProgressView';
import { questIconStyle } from './questStyles';

interface QuestIconOptions {
  /** Draws the side bar's round background, which never shows a selection. */
  round?: boolean;
  clickable?: boolean;
  progress?: boolean;
}

/** A quest's icon with its progress. A tap selects the quest. */
export class QuestIcon extends Node {
  /** Returns the quest's image without background and progress. */
  static getIconImage(quest: Quest): Node {
    const icon = quest.getIcon();
    if (!icon) return new Node();
    return 'frame' in icon ? new Sprite(`@${icon.bundle}#frame#${icon.frame}`) : getUnitImage(icon);
  }

  constructor(
    private readonly quest: Quest,
    { round = false, clickable = true, progress = true }: QuestIconOptions = {},
  ) {
    super();
    const background = round ? createRoundBackground() : createScale9Sprite(getSquare(quest));
    if (!round) background.setContentSize(questIconStyle.square.width, questIconStyle.square.height);
    this.setContentSize2(background.width * background.scaleX, background.height * background.scaleY);
    this.setAnchorPoint2();
    this.put(background);
    this.addPicture();
    if (progress) this.addProgress();
    if (!round) this.followSelection(background as NineSlice);
    if (clickable) this.listen();
  }

  private addPicture(): void {
    const image = QuestIcon.getIconImage(this.quest);
    const { fraction, maxScale, dy } = questIconStyle.image;
    image.setAnchorPoint(0.5, 0.5);
    this.addChild(image);
    const { width, height } = this;
    const box = { width: fraction * width, height: fraction * height, maxScale };
    fitDrawnPart(image, { ...box, x: width / 2, y: height / 2 + dy });
  }

  private addProgress(): void {
    const progress = new QuestProgressView(this.quest);
    progress.setPosition(this.width / 2, questIconStyle.progress.y);
    this.addChild(progress, 1);
  }

  private followSelection(background: NineSlice): void {
    const update = () => background.setSpriteFrame(getSquare(this.quest));
    this.quest.on('select', update, this);
    this.quest.on('unselect', update, this);
  }

  private listen(): void {
    const select = () => {
      quarvel.audio.playSound('@main#url#click_effect');
      this.quest.onClick();
    };
    onClick(this, select, { swallowTouches: false, ignoreOnTouchMoved: true, useInteractiveScale: true });
  }
}

const getSquare = ({ selected }: Quest): string =>
  selected ? '@mergeui#frame#icon_background_light' : '@mergeui#frame#icon_background';

function createRoundBackground(): Node {
  const background = new Sprite('@sidebar#frame#icon_bg');
  background.setScale(questIconStyle.roundScale);
  return background;
}

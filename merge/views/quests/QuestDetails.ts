import { Node, type Size } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { HORIZONTAL } from '../../../framework/ui/layout/arrangeWithMargins';
import { createScale9Sprite } from '../../../framework/ui/sprites/createScale9Sprite';
import { generateOnlyText } from '../../../framework/ui/text/generateOnlyText';
import { RewardsListComponent } from '../../../framework/windows/RewardsListComponent';
import type { Quest } from '../../progression/quests/Quest';
import { QuestIcon } from './QuestIcon';
import { questDetailsStyle } from './questStyles';

interface DetailsOptions {
  size: Size;
  iconScale: number;
  rewardScale: number;
}

/** The panel that tells what a quest asks for and what it pays. Without a quest it is empty. */
export class QuestDetails extends Node {
  constructor(quest: Quest | undefined, { size, iconScale, rewardScale }: DetailsOptions) {
    super();
    const background = createScale9Sprite('@mergeui#frame#details_background');
    background.setContentSize(size.width, size.height);
    background.setPosition(size.width / 2, size.height / 2);
    this.setContentSize(size.width, size.height);
    this.setAnchorPoint2();
    this.addChild(background);
    if (!quest) return;
    const icon = new QuestIcon(quest, { round: true, clickable: false });
    icon.setScale(iconScale);
    icon.setPositionRound(questDetailsStyle.icon);
    const prize = createPrize(quest, rewardScale);
    prize.setPositionRound(questDetailsStyle.prize);
    for (const node of [icon, createTitle(quest), prize]) this.addChild(node);
  }
}

function createTitle(quest: Quest): Node {
  const { width, height, place } = questDetailsStyle.title;
  const title = generateOnlyText(quest.getTitle(), FONTS.WINDOW_TEXT!);
  title.fitTo(width, height);
  title.setPositionRound(place);
  return title;
}

const createPrize = ({ config }: Quest, iconScale: number): Node =>
  new RewardsListComponent(config.prize ?? {}, {
    title: { text: 'messages:RewardsListComponent.rewardTitle', direction: HORIZONTAL },
    font: FONTS.DARK_TEXT,
    amountInRow: 6,
    iconScale,
    reward: { direction: HORIZONTAL, amountPrefix: '' },
  });

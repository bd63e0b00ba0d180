import { forMode, Node } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { HORIZONTAL } from '../../../framework/ui/layout/arrangeWithMargins';
import { fitToBox } from '../../../framework/ui/layout/fitToBox';
import { createPlate } from '../../../framework/ui/sprites/createPlate';
import { createParagraph } from '../../../framework/ui/text/createParagraph';
import { RewardsListComponent } from '../../../framework/windows/RewardsListComponent';
import type { Quest } from '../../progression/quests/Quest';
import { QuestIcon } from './QuestIcon';
import { type QuestDetailsOptions, questDetailsStyle } from './questStyles';

/** A panel with the quest's goal and prize. Empty without a quest. */
export class QuestDetails extends Node {
  constructor(
    quest: Quest | undefined,
    { size, iconX, iconScale = 1, textX, raised = 0, title: box }: QuestDetailsOptions,
  ) {
    super();
    const background = createPlate('@mergeui#frame#details_background', size);
    background.setPosition(size.width / 2, size.height / 2);
    this.setContentSize(size.width, size.height);
    this.setAnchorPoint2();
    this.addChild(background);
    if (!quest) return;
    const { icon: iconStyle, title: titleStyle, prize: prizeStyle } = questDetailsStyle;
    const icon = new QuestIcon(quest, { round: true, clickable: false });
    icon.setScale(iconScale);
    const title = createParagraph(quest.getTitle(), FONTS.WINDOW_TEXT!, box);
    const prize = createPrize(quest);
    fitToBox(prize, { width: box.width, height: prize.height });
    for (const node of [icon, title, prize]) this.addChild(node);
    icon.setPositionRound({ align: 'left', dx: iconX }, { align: 'center', dy: raised + iconStyle.dy });
    title.setPositionRound(size.width / 2 + textX, size.height / 2 + raised + titleStyle.dy);
    prize.setPositionRound(size.width / 2 + textX, size.height / 2 + raised + prizeStyle.dy);
  }
}

const createPrize = ({ config }: Quest): Node =>
  new RewardsListComponent(config.prize ?? {}, {
    title: { text: 'messages:RewardsListComponent.rewardTitle', direction: HORIZONTAL },
    font: FONTS.DARK_TEXT,
    amountInRow: 6,
    margin: forMode(questDetailsStyle.prize.margins),
    iconScale: forMode(questDetailsStyle.prize.iconScales),
    reward: { direction: HORIZONTAL, amountPrefix: '' },
  });

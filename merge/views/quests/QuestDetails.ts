import { Node } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { HORIZONTAL } from '../../../framework/ui/layout/arrangeWithMargins';
import { createScale9Sprite } from '../../../framework/ui/sprites/createScale9Sprite';
import { generateOnlyText } from '../../../framework/ui/text/generateOnlyText';
import { RewardsListComponent } from '../../../framework/windows/RewardsListComponent';
import type { Quest } from '../../progression/quests/Quest';
import { QuestIcon } from './QuestIcon';
import { type QuestDetailsOptions, questDetailsStyle } from './questStyles';

/** A panel with the quest's goal and prize. Empty without a quest. */
export class QuestDetails extends Node {
  constructor(quest: Quest | undefined, options: QuestDetailsOptions) {
    super();
    const { size, iconScale, textX = 0, raised = 0 } = options;
    const background = createScale9Sprite('@mergeui#frame#details_background');
    background.setContentSize(size.width, size.height);
    background.setPosition(size.width / 2, size.height / 2);
    this.setContentSize(size.width, size.height);
    this.setAnchorPoint2();
    this.addChild(background);
    if (!quest) return;
    const { icon: iconPlace, title: titleStyle, prize: prizeStyle } = questDetailsStyle;
    const icon = new QuestIcon(quest, { round: true, clickable: false });
    icon.setScale(iconScale);
    icon.setPositionRound({ ...iconPlace, y: { ...iconPlace.y, dy: iconPlace.y.dy + raised } });
    const title = createTitle(quest, options);
    const prize = createPrize(quest, options);
    for (const node of [icon, title, prize]) this.addChild(node);
    title.setPositionRound(size.width / 2 + textX, size.height / 2 + raised + titleStyle.dy);
    prize.setPositionRound(size.width / 2 + textX, size.height / 2 + raised + prizeStyle.dy);
  }
}

/** Creates the title, limited to the space beside the icon. */
function createTitle(quest: Quest, { size, textX = 0 }: QuestDetailsOptions): Node {
  const { width, height, margin } = questDetailsStyle.title;
  const title = generateOnlyText(quest.getTitle(), FONTS.WINDOW_TEXT!);
  title.fitTo(Math.min(width, size.width - 2 * (textX + margin)), height);
  return title;
}

const createPrize = ({ config }: Quest, { rewardScale }: QuestDetailsOptions): Node =>
  new RewardsListComponent(config.prize ?? {}, {
    title: { text: 'messages:RewardsListComponent.rewardTitle', direction: HORIZONTAL },
    font: FONTS.DARK_TEXT,
    amountInRow: 6,
    iconScale: rewardScale,
    reward: { direction: HORIZONTAL, amountPrefix: '' },
  });

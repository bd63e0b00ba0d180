import { Node } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { createPlate } from '../../../framework/ui/sprites/createPlate';
import { generateOnlyText } from '../../../framework/ui/text/generateOnlyText';
import type { Quest } from '../../progression/quests/Quest';
import { questIconStyle } from './questStyles';

/** The progress caption below a quest's icon, such as 2/5. */
export class QuestProgressView extends Node {
  private readonly label = generateOnlyText('', FONTS.QUEST_PROGRESS_TEXT!);

  constructor(quest: Quest) {
    super();
    const { width, height } = questIconStyle.progress;
    const background = createPlate('@sidebar#frame#caption_bg', { width, height });
    this.setContentSize(width, height);
    this.setAnchorPoint(0.5, 0.5);
    for (const node of [background, this.label]) {
      node.setPosition(width / 2, height / 2);
      this.addChild(node);
    }
    this.showProgress(quest);
    quest.on('updateProgress', () => this.showProgress(quest), this);
  }

  private showProgress({ progress, goal }: Quest): void {
    this.label.setText(`${progress}/${goal}`);
    this.label.fitTo(questIconStyle.progress.textFraction * this.width);
  }
}

import { forMode, type Node, Sprite } from '../../../engine';
import { quarvel } from '../../../framework/quarvel';
import { Button } from '../../../framework/ui/buttons/Button';
import { TOP_TO_BOTTOM } from '../../../framework/ui/layout/arrangeWithMargins';
import { Layout } from '../../../framework/ui/layout/Layout';
import { Window } from '../../../framework/ui/window/Window';
import { windowSizes } from '../../../framework/ui/window/windowSizes';
import type { Quest } from '../../progression/quests/Quest';
import { QuestDetails } from './QuestDetails';
import { startQuestWindowStyle } from './questStyles';

/** Announces new quests. */
export class StartQuestWindow extends Window {
  constructor(private readonly quests: readonly Quest[]) {
    super();
  }

  protected override listBundles(): string[] {
    return ['startquest'];
  }

  protected override onWindowLoaded(): void {
    const { extraHeight } = startQuestWindowStyle;
    super.onWindowLoaded({
      sound: false,
      name: 'StartQuestWindow',
      title: 'messages:StartQuestWindow.title',
      content: () => this.createContent(),
      extraHeight,
      contentOffsetY: extraHeight / 2,
      closeButton: false,
      closeByBackButton: true,
    });
    quarvel.audio.playSound('@startquest#url#quest_new_effect');
  }

  private createContent(): Node {
    const { margin } = startQuestWindowStyle;
    const ok = new Button({
      ...windowSizes.button,
      button_images: Button.Images.button_green,
      text: 'messages:OK',
      onClicked: () => this.close(),
    });
    return new Layout([...this.quests.map(createPanel), ok], { direction: TOP_TO_BOTTOM, margin });
  }
}

function createPanel(quest: Quest): QuestDetails {
  const { details, badge: place } = startQuestWindowStyle;
  const panel = new QuestDetails(quest, forMode(details));
  const badge = new Sprite('@startquest#frame#new_quest_badge');
  badge.setPositionRound(place);
  panel.addChild(badge);
  return panel;
}

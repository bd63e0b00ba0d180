import { forMode, Node } from '../../../engine';
import { quarvel } from '../../../framework/quarvel';
import { Button } from '../../../framework/ui/buttons/Button';
import { Layout } from '../../../framework/ui/layout/Layout';
import { ScrollView } from '../../../framework/ui/scroll/ScrollView';
import { Window } from '../../../framework/ui/window/Window';
import { getGame } from '../../model/Game';
import { QuestDetails } from './QuestDetails';
import { QuestIcon } from './QuestIcon';
import { questsWindowStyle } from './questStyles';

/** All active quests, with details of the selected one. */
export class QuestsWindow extends Window {
  private content = new Node();
  private details?: Node;

  protected override onWindowLoaded(): void {
    getGame().quests.on('select', () => this.showSelected(), this);
    super.onWindowLoaded({
      name: 'QuestsWindow',
      title: 'messages:QuestsWindow.title',
      content: () => this.createContent(),
      adjustToContent: true,
      foreground: '@windows#frame#window_foreground_png',
    });
    quarvel.audio.playSound('@main#url#window_effect');
  }

  private createContent(): Node {
    this.content = new Node();
    this.content.setContentSize2(questsWindowStyle.size);
    this.showSelected();
    this.createSelect();
    return this.content;
  }

  private showSelected(): void {
    const { details, detailsPlace, find } = questsWindowStyle;
    const options = forMode(details);
    const quest = getGame().quests.getSelectedQuest();
    this.details?.removeFromParent();
    this.details = new QuestDetails(quest, options);
    this.details.setPositionRound(detailsPlace);
    this.content.addChild(this.details);
    if (!quest) return;
    const button = new Button({
      ...find,
      button_images: Button.Images.button_blue,
      text: 'messages:QuestsWindow.find',
      onClicked: () => {
        this.close();
        // A hint started while a window is open would point at the close button.
        quarvel.windows.whenAllClosed(() => quest.find());
      },
    });
    button.setPositionRound(options.find!);
    this.details.addChild(button);
  }

  /** Adds one icon per quest. A row that is too long scrolls, starting at the selected quest. */
  private createSelect(): void {
    const { sideRoom, spaces, place } = questsWindowStyle.icons;
    const maxWidth = this.content.width - sideRoom;
    const { quests } = getGame().quests;
    const icons = quests.map((quest) => new QuestIcon(quest));
    const row = new Layout(icons, forMode(spaces));
    row.setPositionRound(place);
    if (row.width <= maxWidth) {
      this.content.addChild(row);
      return;
    }
    const strip = new ScrollView(row, { scrollBarEnabled: false, direction: ScrollView.DIR_HORIZONTAL });
    strip.setContentSize(maxWidth, row.height);
    strip.setPositionRound(place);
    this.content.addChild(strip);
    strip.scrollTo(icons[quests.findIndex(({ selected }) => selected)] ?? ScrollView.SCROLLS.UPPER_LEFT);
  }
}

import { forMode, Node, type Size } from '../../../engine';
import { quarvel } from '../../../framework/quarvel';
import { Button } from '../../../framework/ui/buttons/Button';
import { GridLayout } from '../../../framework/ui/layout/GridLayout';
import { ScrollView } from '../../../framework/ui/scroll/ScrollView';
import { Window } from '../../../framework/ui/window/Window';
import { getFrameHeight, windowSizes } from '../../../framework/ui/window/windowSizes';
import { getGame } from '../../model/Game';
import { QuestDetails } from './QuestDetails';
import { QuestIcon } from './QuestIcon';
import { questIconStyle, questsWindowStyle } from './questStyles';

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
  }

  /** The content is as high as its icons need. On upright screens they fill several rows. */
  private createContent(): Node {
    const { widths, details, gaps } = questsWindowStyle;
    const width = forMode(widths);
    const above = gaps.top + forMode(details).size.height + gaps.middle;
    const select = this.createSelect({ width: width - 50, height: getFrameHeight() - above - gaps.bottom });
    this.content = new Node();
    this.content.setContentSize2(width, above + select.height + gaps.bottom);
    select.setPositionRound(width / 2, gaps.bottom + select.height / 2);
    this.content.addChild(select);
    this.showSelected();
    return this.content;
  }

  private showSelected(): void {
    const { details, gaps } = questsWindowStyle;
    const options = forMode(details);
    const quest = getGame().quests.getSelectedQuest();
    this.details?.removeFromParent();
    this.details = new QuestDetails(quest, options);
    this.details.setPositionRound({ align: 'center' }, { align: 'top', dy: -gaps.top });
    this.content.addChild(this.details);
    if (!quest) return;
    const button = new Button({
      ...windowSizes.button,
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

  /** Creates one icon per quest. Icons that don't fit into `room` scroll, starting at the selected quest. */
  private createSelect(room: Size): Node {
    const { columns, scale, margin } = forMode(questsWindowStyle.icons);
    const { quests } = getGame().quests;
    const icons = quests.map((quest) => new QuestIcon(quest));
    for (const icon of icons) icon.setScale(scale);
    const caption = -scale * questIconStyle.progress.y + 40;
    const grid = new GridLayout(icons, { columns, margin, padding: { x: margin.x, top: 10, bottom: caption } });
    grid.setAnchorPoint2();
    if (grid.width <= room.width && grid.height <= room.height) return grid;
    const strip = new ScrollView(grid, { scrollBarEnabled: false });
    strip.setContentSize(room.width, Math.min(grid.height, room.height));
    strip.scrollTo(icons[quests.findIndex(({ selected }) => selected)] ?? ScrollView.SCROLLS.UPPER_LEFT);
    return strip;
  }
}

/*
 * Presents a completed quest with its prize and ties the payment to closing. `createContent`
 * builds the panel and stores the reward list, which `close` later hands to `gameReceiveRewards`
 * as the source of the payment. The claim button simply calls `close`, so whatever closes the
 * window through this method also pays. The actual closing is delayed until the rewards have
 * flown.
 */
import { forMode, Node } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { quarvel } from '../../../framework/quarvel';
import { Button } from '../../../framework/ui/buttons/Button';
import { HORIZONTAL } from '../../../framework/ui/layout/arrangeWithMargins';
import { Spine } from '../../../framework/ui/spine/Spine';
import { createPlate } from '../../../framework/ui/sprites/createPlate';
import { generateOnlyText } from '../../../framework/ui/text/generateOnlyText';
import { Window } from '../../../framework/ui/window/Window';
import { windowSizes } from '../../../framework/ui/window/windowSizes';
import { RewardsListComponent } from '../../../framework/windows/RewardsListComponent';
import { getGame } from '../../model/Game';
import type { Quest } from '../../progression/quests/Quest';
import { gameReceiveRewards } from '../rewards/gameReceiveRewards';
import { WindowPerson } from '../WindowPerson';
import { QuestIcon } from './QuestIcon';
import { finishQuestWindowStyle } from './questStyles';

/** Milliseconds until the last reward has reached its counter. */
const FLIGHT = 1000;

/** Shows a completed quest and pays its prize when the player closes the window. */
export class FinishQuestWindow extends Window {
  private readonly person = new WindowPerson(finishQuestWindowStyle.person);
  /**
   * Assigned in `createContent`, so the content must have been built before `close` is called.
   */
  private prize!: RewardsListComponent;
  private isClaimed = false;

  /** @param onClaim called right after the prize has been paid */
  constructor(
    private readonly quest: Quest,
    private readonly onClaim: () => void,
  ) {
    super();
  }

  /**
   * The sound played in `onWindowLoaded` and the light in `createContent` both come from
   * 'startquest', so this bundle is needed before either runs.
   */
  protected override listBundles(): string[] {
    return ['startquest', 'dialogues'];
  }

  protected override onWindowLoaded(): void {
    super.onWindowLoaded({
      sound: false,
      name: 'FinishQuestWindow',
      title: 'messages:FinishQuestWindow.title',
      content: () => this.createContent(),
      closeButton: false,
      closeByBackButton: true,
      adjustToContent: true,
      noBackground: { keepSize: true },
    });
    this.addChild(this.person, 1);
    // Takes the place of the standard window sound, which is turned off in the options above.
    quarvel.audio.playSound('@startquest#url#quest_completed_effect');
  }

  protected override onShow(): void {
    const { unitsLibrary } = getGame();
    // Falls back to the dwarf when the library has no current hero.
    this.person.changeHero(unitsLibrary.getCurrentHero() ?? 'dwarf', 'dialogue_smile');
  }

  /** Pays the prize first, then plays the flight animation and closes. */
  override close(): void {
    // The window stays open while the rewards fly, so a second tap can still arrive. The flag is
    // set before the payment, so the prize is paid and `onClaim` called just once.
    if (this.isClaimed) return;
    this.isClaimed = true;
    const time = gameReceiveRewards(this.prize, 300);
    this.onClaim();
    // Waits for the time returned by the payment plus the flight of the last reward: a result of
    // 600 closes the window after 1600 milliseconds. The arrow function is required for
    // `super.close` to work inside the callback.
    getGame().counter.setTimeout(() => super.close(), time + FLIGHT);
  }

  private createContent(): Node {
    const {
      widths,
      height,
      icon: iconPlace,
      text: textStyle,
      prize,
      button: place,
      animation,
    } = finishQuestWindowStyle;
    // Only the width depends on the screen mode; the height is the same for all.
    const width = forMode(widths);
    const content = new Node();
    content.setContentSize(width, height);
    const light = new Spine('@startquest#json#finish_quest_json');
    light.setScale(animation.scale);
    light.setIdle('idle');
    const panel = createPlate('@windows#frame#window_bg_png', { width, height });
    const icon = new QuestIcon(this.quest, { round: true, clickable: false, progress: false });
    icon.setScale(iconPlace.scale);
    const text = generateOnlyText('messages:FinishQuestWindow.prizes', FONTS.DARK_TEXT!);
    text.fitTo(textStyle.width);
    // A quest without a configured prize gets an empty list, so `close` still has a component to
    // pass on.
    this.prize = new RewardsListComponent(this.quest.config.prize ?? {}, {
      amountInRow: 6,
      font: FONTS.DARK_TEXT,
      iconScale: prize.iconScale,
      reward: { direction: HORIZONTAL, amountPrefix: '' },
    });
    const claim = new Button({
      ...windowSizes.button,
      button_images: Button.Images.button_green,
      text: 'messages:OrdersWindow.button.claim',
      onClicked: () => this.close(),
    });
    // The light and the panel share the centre of the content; the other parts take their places
    // from the style table.
    for (const node of [light, panel]) node.setPosition(width / 2, height / 2);
    icon.setPositionRound(iconPlace);
    text.setPositionRound(textStyle.place);
    this.prize.setPositionRound(prize.place);
    claim.setPositionRound(place);
    // The negative layer puts the light behind the panel, so it shows only where it reaches beyond
    // the panel's edges.
    content.addChild(light, -1);
    for (const node of [panel, icon, text, this.prize, claim]) content.addChild(node);
    return content;
  }
}

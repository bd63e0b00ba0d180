import { cubicOut, delay, ease, type Node, scaleTo, sequence, timed } from '../../../engine';
import { addFonts } from '../../../framework/core/styles/addFonts';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { styleTable } from '../../../framework/core/styles/styles';
import { quarvel } from '../../../framework/quarvel';
import { Button } from '../../../framework/ui/buttons/Button';
import { HORIZONTAL, TOP_TO_BOTTOM } from '../../../framework/ui/layout/arrangeWithMargins';
import { Layout } from '../../../framework/ui/layout/Layout';
import { onClick } from '../../../framework/ui/pointer';
import { Spine } from '../../../framework/ui/spine/Spine';
import { generateOnlyText } from '../../../framework/ui/text/generateOnlyText';
import type { ImageFont } from '../../../framework/ui/text/ImageFont';
import type { LabelTTF } from '../../../framework/ui/text/LabelTTF';
import { createUnframedStyle } from '../../../framework/ui/window/createUnframedStyle';
import { Window } from '../../../framework/ui/window/Window';
import { windowSizes } from '../../../framework/ui/window/windowSizes';
import type { RewardEntry } from '../../../framework/windows/RewardEntry';
import { RewardsListComponent } from '../../../framework/windows/RewardsListComponent';
import { getGame } from '../../model/Game';
import { fonts } from '../../styles/fonts';
import { gameReceiveRewards } from '../rewards/gameReceiveRewards';

addFonts({
  LEVELUP_NUMBER: { ...fonts.LIGHT_TEXT, size: 190 },
  LEVELUP_TITLE: { ...fonts.WINDOW_TITLE_TEXT, size: 72 },
  LEVELUP_PRIZE: { ...fonts.LIGHT_TEXT, size: 60 },
});

export const levelUpWindowStyle = styleTable('LevelUpWindow', {
  margin: 30,
  // Keeps the prize off the edges of narrow screens.
  padding: { x: 50 },
  // Offsets from the badge's centre.
  title: { y: 240, width: 500 },
  level: { y: -5 },
  prize: { amountInRow: 6, iconScale: 0.85, countTime: 0.9 },
});

/** Milliseconds until the last reward has reached its counter. */
const FLIGHT = 1500;

/** Celebrates a new player level. Closing the window raises the level and pays its prize. */
export class LevelUpWindow extends Window {
  private prize!: RewardsListComponent;
  private isClosing = false;

  protected override listBundles(): string[] {
    return ['levelupwindow'];
  }

  protected override onWindowLoaded(): void {
    const { margin, padding } = levelUpWindowStyle;
    this.prize = createPrize();
    const content = new Layout([createBanner(), this.prize, this.createButton()], {
      direction: TOP_TO_BOTTOM,
      margin,
      padding,
    });
    this.prize.zOrder = 1;
    onClick(content, () => this.close());
    super.onWindowLoaded({
      sound: false,
      name: 'LevelUpWindow',
      content,
      noBackground: true,
      styles: createUnframedStyle(),
      closeButton: false,
    });
    quarvel.audio.playSound('@levelupwindow#url#levelup_effect');
  }

  /** Pays on the first tap; the window closes after the flight animation. */
  override close(): void {
    if (this.isClosing) return;
    this.isClosing = true;
    const { counter, gameLevel } = getGame();
    gameLevel.moveToNextLevel();
    for (const entry of this.prize.list) stopCounting(entry);
    const time = gameReceiveRewards(this.prize);
    counter.setTimeout(() => super.close(), time + FLIGHT);
  }

  /** Shows the button after the rewards, so that players see first what they get. */
  private createButton(): Node {
    const button = new Button({
      ...windowSizes.button,
      button_images: Button.Images.button_green,
      text: 'messages:Claim',
      onClicked: () => this.close(),
    });
    button.baseScale = 1;
    button.setScale(0);
    button.runAction(sequence(delay(0.6), scaleTo(0.2, 1.1), scaleTo(0.1, 1)));
    return button;
  }
}

/** Creates the badge with the new level's number. */
function createBanner(): Node {
  const { title: titlePlace, level: levelPlace } = levelUpWindowStyle;
  const banner = new Spine('@levelupwindow#json#levelup_json');
  banner.setAnimationAndIdleAfter('animation', 'idle');
  const title = generateOnlyText('messages:LevelUpWindow.title', FONTS.LEVELUP_TITLE!);
  title.fitTo(titlePlace.width);
  title.setScale(0);
  title.runAction(sequence(scaleTo(0.26, 1.4), scaleTo(0.37, 1)));
  const level = generateOnlyText(getGame().gameLevel.getNextLevel(), FONTS.LEVELUP_NUMBER!);
  level.setScale(0);
  level.runAction(sequence(delay(1), scaleTo(0.26, 1.4), scaleTo(0.37, 1)));
  for (const [text, { y }] of [
    [title, titlePlace],
    [level, levelPlace],
  ] as const) {
    text.setPositionRound(banner.width / 2, banner.height / 2 + y);
    banner.addChild(text, 1);
  }
  return banner;
}

function createPrize(): RewardsListComponent {
  const { amountInRow, iconScale } = levelUpWindowStyle.prize;
  const prize = new RewardsListComponent(getGame().gameLevel.levelUpPrize(), {
    title: { text: 'messages:RewardsListComponent.rewardTitle' },
    font: FONTS.LEVELUP_PRIZE,
    amountInRow,
    iconScale,
    reward: { direction: HORIZONTAL, amountPrefix: '' },
  });
  prize.baseScale = 1;
  prize.setScale(0);
  prize.runAction(sequence(delay(0.36), scaleTo(0.2, 1.14), scaleTo(0.2, 1)));
  for (const entry of prize.list) countUp(entry);
  return prize;
}

const write = ({ text, reward }: RewardEntry, fraction: number): void =>
  (text as ImageFont | LabelTTF).setString(Math.round((reward as number) * fraction));

function countUp(entry: RewardEntry): void {
  const count = timed(levelUpWindowStyle.prize.countTime, (fraction) => write(entry, fraction));
  entry.text.runAction(sequence(delay(0.5), ease(count, cubicOut)));
}

/** Ends a running count at the full amount, because that is what flies to the counter. */
function stopCounting(entry: RewardEntry): void {
  entry.text.stopAllActions();
  write(entry, 1);
}

import { delay, Node, type Point, repeatForever, Sprite, sequence, tintTo } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { CountDown } from '../../../core/time/CountDown';
import type { Mission } from '../../../missions/Mission';
import { isLinkLoaded } from '../../../resources/virtualLinks';
import { convertToGrayScale } from '../../../ui/effects/convertToGrayScale';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { fitToBox } from '../../../ui/layout/fitToBox';
import { Layout } from '../../../ui/layout/Layout';
import { Spine } from '../../../ui/spine/Spine';
import { createParagraph } from '../../../ui/text/createParagraph';
import { generateOnlyText } from '../../../ui/text/generateOnlyText';
import { CountDownView } from '../../../ui/widgets/CountDownView';
import { Window } from '../../../ui/window/Window';
import type { Lantern } from '../../boosters/Lantern';
import { lanternWindowStyle as style } from './seasonStyles';

const WHITE = 0xffffff;
const DARK_GREY = 0x505050;

/** The bonuses by the length of the win streak. Each one has the image of its booster. */
const bonuses = [
  { image: 'booster_5', amount: 5 },
  { image: 'booster_6', amount: 3 },
  { image: 'booster_7', amount: 1 },
];

const image = (name: string) => new Sprite(`@lantern_window#frame#${name}`);

/** Shows the win streak as the light of a lantern, and the bonuses that it gives for the next level. */
export class LanternWindow extends Window {
  constructor(private readonly mission: Mission) {
    super();
  }

  protected override listBundles(): string[] {
    return ['lantern_window', 'lantern', 'boosters_before'];
  }

  protected override onWindowLoaded(): void {
    const { width, height } = style.button;
    super.onWindowLoaded({
      name: 'lanternwindow',
      title: 'messages:LanternWindow.Title',
      content: () => this.createContent(),
      button: { width, height, text: 'messages:OK' },
    });
  }

  private createContent(): Node {
    const text = createParagraph('messages:LanternWindow.text', FONTS.SEASON_TEXT!, style.text);
    return new Layout([this.createPicture(), text], {
      direction: TOP_TO_BOTTOM,
      margin: style.margin,
    });
  }

  private createPicture(): Node {
    const { width, height } = style.picture;
    const streak = (this.mission.logic as Lantern).getCurrentStreak();
    const picture = new Node();
    picture.setContentSize(width, height);
    picture.setAnchorPoint(0.5, 0.5);
    const place = (node: Node, { x, y }: Point) => {
      node.setPosition(x, y);
      picture.addChild(node);
    };
    const background = image('lantern_bg_png');
    background.setScale(width / background.width);
    place(background, { x: width / 2, y: height / 2 });
    const lantern = new Spine('@lantern#json#lantern_game_json');
    lantern.setScale(style.lantern.scale);
    lantern.setIdle(`idle_${streak}`);
    place(lantern, { x: width / 2, y: height / 2 + style.lantern.dy });
    place(createTiles(streak), { x: width / 2, y: style.tile.size / 2 + style.tile.dy });
    if (this.mission.isRunning()) place(this.createTimer(), { x: width / 2, y: height - style.timer.height / 2 });
    return picture;
  }

  private createTimer(): Node {
    const end = new CountDown(this.mission.getTimeLeft(), { onFinish: () => this.closeIfOpen() });
    const clock = new CountDownView(end, {
      font: FONTS.WINDOW_SMALL_TEXT!,
      background_image: '@lantern_window#frame#timer_bg_png',
    });
    clock.fitTo(style.timer.width - 40);
    return clock;
  }
}

/** Creates the row of bonuses. Those beyond the win streak are grey. */
function createTiles(streak: number): Node {
  const { size, overlap } = style.tile;
  const row = new Node();
  const step = size - overlap;
  row.setContentSize(size + (bonuses.length - 1) * step, size);
  row.setAnchorPoint(0.5, 0.5);
  bonuses.forEach((bonus, index) => {
    const tile = createTile(bonus, index < streak);
    tile.setPosition(size / 2 + index * step, size / 2);
    row.addChild(tile);
    if (index === 0) return;
    const arrow = image('lantern_arrow_png');
    if (style.hasFlashingArrows && index >= streak) {
      arrow.color = DARK_GREY;
      const flash = sequence(tintTo(0.9, DARK_GREY), delay(0.1), tintTo(0.9, WHITE), delay(0.1));
      if (index === streak) arrow.runAction(repeatForever(flash));
    }
    arrow.setPosition(size / 2 + (index - 0.5) * step, size / 2);
    row.addChild(arrow, 1);
  });
  return row;
}

function createTile({ image: name, amount }: (typeof bonuses)[number], isOn: boolean): Node {
  const { size, icon: iconSize, amount: place } = style.tile;
  const tile = image(`bonus_bg_${isOn ? 'on' : 'off'}_png`);
  const icon = new Sprite(`@boosters_before#frame#${name}`);
  fitToBox(icon, { width: iconSize, height: iconSize });
  icon.setPosition(size / 2, size / 2);
  tile.addChild(icon);
  if (!isOn) {
    convertToGrayScale(icon);
    return tile;
  }
  const text = generateOnlyText(`x${amount}`, FONTS.SEASON_AMOUNT!);
  text.setAnchorPoint(1, 0);
  text.setPosition(size - place.x, place.y);
  if (isLinkLoaded('@lantern_window#frame#amountBg')) {
    const plate = image('amountBg');
    plate.setPosition(text.x - text.width / 2, text.y + text.height / 2);
    tile.addChild(plate);
  }
  tile.addChild(text);
  return tile;
}

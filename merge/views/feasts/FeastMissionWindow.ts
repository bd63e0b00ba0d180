import { cubicOut, ease, forMode, moveTo, Node, type Point } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { CountDown } from '../../../framework/core/time/CountDown';
import { toArray } from '../../../framework/core/toArray';
import type { UnitReward } from '../../../framework/data/rewards/Reward';
import type { Mission } from '../../../framework/missions/Mission';
import { quarvel } from '../../../framework/quarvel';
import { Button } from '../../../framework/ui/buttons/Button';
import { Spine } from '../../../framework/ui/spine/Spine';
import { generateOnlyText } from '../../../framework/ui/text/generateOnlyText';
import { CountDownView } from '../../../framework/ui/widgets/CountDownView';
import { Window } from '../../../framework/ui/window/Window';
import { createMissionTable } from '../../../framework/windows/table/createMissionTable';
import { UnitIconFrame } from '../units/getUnitImage';
import { WindowPerson } from '../WindowPerson';
import { createFeastPack, type Pack } from './FeastPack';
import { feastStyle as style } from './feastStyles';

interface Feast {
  name: 'EnergyFeastMissionWindow' | 'CoinsFeastMissionWindow';
  pack: Pack;
  /** Counters of the menu bar that stay visible above the window. */
  controls: string[];
  host: { json: string; scale: number };
}

const bugSizes = ['small', 'medium', 'big'] as const;

/** Leaderboard of a spending contest, with a pack for sale that helps. After the contest it shows the winners. */
export abstract class FeastMissionWindow extends Window {
  private bugs: Spine[] = [];

  constructor(
    private readonly mission: Mission,
    private readonly feast: Feast,
  ) {
    super();
  }

  protected override listBundles(): string[] {
    return ['energy_feast', 'dialogues'];
  }

  protected override onWindowLoaded(): void {
    const { name, controls } = this.feast;
    const content = () => this.createContent();
    super.onWindowLoaded({ sound: false, name, content, noBackground: true, adjustToContent: true });
    quarvel.metha.showControlsWhileFocused(controls);
  }

  /** Called again after each window above has closed. */
  protected override onShow(): void {
    bugSizes.forEach((size, index) => {
      const bug = this.bugs[index]!;
      const { x, y } = this.getBugPlace(size);
      const way = this.bugs.at(-1)!.height;
      bug.stopAllActions();
      bug.setPosition(x + way, y + way);
      bug.runAction(ease(moveTo(style.arrivalTime[size], x, y), cubicOut));
    });
    quarvel.audio.playSound('@merge#url#pixel_fly_effect');
  }

  private get places() {
    return forMode(style.places);
  }

  private createContent(): Node {
    const { width, height, board, person, pack } = this.places;
    const { json, scale } = this.feast.host;
    const isRunning = this.mission.isRunning();
    const content = new Node();
    content.setContentSize(width, height);
    const put = (node: Node, { x, y }: { x: number; y: number }) => {
      node.setPosition(x, y);
      content.addChild(node);
    };
    const host = new WindowPerson({ ...person, scale: scale * person.scale });
    host.changePerson({ json, idle: 'dialogue_smile' });
    content.addChild(host);
    put(this.createBoard(isRunning), board);
    this.bugs = bugSizes.map((size) => {
      const bug = new Spine(`@energy_feast#json#${this.feast.pack.type}_bug_${size}`);
      bug.setIdle(size === 'big' && !isRunning ? 'animation2' : 'animation');
      return bug;
    });
    for (const [index, size] of bugSizes.entries()) put(this.bugs[index]!, this.getBugPlace(size));
    if (isRunning)
      put(
        createFeastPack(this.feast.pack, () => this.close()),
        pack,
      );
    return content;
  }

  /** Returns a bug's position. After the contest the pack is gone, and the large bug takes its place. */
  private getBugPlace(size: (typeof bugSizes)[number]): Point {
    const { bugs, pack } = this.places;
    return size === 'big' && !this.mission.isRunning() ? pack : bugs[size];
  }

  // ——— Leaderboard ———

  private createBoard(isRunning: boolean): Node {
    const { width, height, title: titleStyle, timer, table, button, guide } = style.board;
    const board = new Node();
    board.setContentSize(width, height);
    board.setAnchorPoint(0.5, 0.5);
    const background = new Spine('@energy_feast#json#feast_mission_board');
    background.setIdle('animation');
    board.put(background);
    const title = generateOnlyText(`messages:${this.feast.name}.title`, FONTS.FEAST_TITLE!);
    title.fitTo(titleStyle.width, titleStyle.height);
    board.put(title, titleStyle);
    board.put(this.createTable(), table);
    board.put(this.createGuideButton(), guide);
    board.put(isRunning ? this.createTimer() : createFinished(), timer);
    if (!isRunning) board.put(this.createEndButton(), button);
    return board;
  }

  /** Closes the window when the time is up; the mission manager then shows the result. */
  private createTimer(): Node {
    const countDown = new CountDown(this.mission.getTimeLeft(), { onFinish: () => this.closeIfOpen() });
    return new CountDownView(countDown, { font: FONTS.FEAST_TIMER! });
  }

  private createGuideButton(): Node {
    return new Button({
      button_png: '@merge#frame#guide_button_png',
      button_on_png: '@merge#frame#guide_button_on_png',
      onClicked: () => quarvel.windows.open('FeastMissionRulesWindow', this.mission),
    });
  }

  private createEndButton(): Node {
    const { width, height } = style.board.button;
    return new Button({
      button_images: Button.Images.button_blue,
      width,
      height,
      text: this.mission.getPrize() ? 'messages:ClaimPrize.Button.text' : 'messages:Close',
      onClicked: () => this.close(),
    });
  }

  private createTable(): Node {
    const { mission, feast } = this;
    const kind = {
      amountIcon: mission.entry.icon,
      amountTooltip: `messages:${feast.name}.tooltip.amount`,
      prizes: toArray(mission.entry.prize ?? []).flatMap(({ unit }) => {
        const icon = UnitIconFrame(unit as UnitReward);
        return icon ? [{ icon }] : [];
      }),
    };
    return createMissionTable(mission, kind, { bg: undefined });
  }
}

function createFinished(): Node {
  const { width, height } = style.board.timer;
  const text = generateOnlyText('messages:FeastMissionWindow.finished', FONTS.FEAST_TIMER!);
  text.fitTo(width, height);
  return text;
}

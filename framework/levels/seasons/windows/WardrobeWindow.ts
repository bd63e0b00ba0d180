import { forMode, isUprightScreen, type Node, Sprite } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { CountDown } from '../../../core/time/CountDown';
import type { Mission } from '../../../missions/Mission';
import { closeAndPlay } from '../../../missions/windows/closeAndPlay';
import { quarvel } from '../../../quarvel';
import { TOP_TO_BOTTOM, VERTICAL } from '../../../ui/layout/arrangeWithMargins';
import { Layout } from '../../../ui/layout/Layout';
import { ScrollView } from '../../../ui/scroll/ScrollView';
import { createPlate } from '../../../ui/sprites/createPlate';
import { createParagraph } from '../../../ui/text/createParagraph';
import { CountDownView } from '../../../ui/widgets/CountDownView';
import { Window } from '../../../ui/window/Window';
import type { WardRobeMissionLogic } from '../WardRobeMissionLogic';
import { wardrobeStages } from '../wardrobeStages';
import { HeroFigure } from './HeroFigure';
import { wardrobeStyle as style } from './seasonStyles';
import { WardrobeStageView } from './WardrobeStageView';

/** The hero's wardrobe: the pieces that the player has won, and those to come. */
export class WardrobeWindow extends Window {
  private readonly logic: WardRobeMissionLogic;

  constructor(private readonly mission: Mission) {
    super();
    this.logic = mission.logic as WardRobeMissionLogic;
  }

  protected override listBundles(): string[] {
    return ['wardrobe_window', 'hero', 'reward_icons'];
  }

  protected override onWindowLoaded(): void {
    const { mission } = this;
    const { width, height } = style.button;
    const isInGame = quarvel.environment.isGameScene();
    const press = () => {
      quarvel.eventLogger.logEvent(`wardrobe_play${isInGame ? '_ongame' : ''}`);
      if (isInGame) this.close();
      else closeAndPlay(this, 'WardrobePlayButtonPressed');
    };
    super.onWindowLoaded({
      name: 'wardrobewindow',
      content: () => this.createContent(),
      button: { width, height, text: isInGame ? 'messages:OK' : 'messages:Play', onPressed: press },
      help: () => {
        this.close();
        quarvel.windows.open('WardrobeRulesWindow', mission);
      },
    });
  }

  private createContent(): Node {
    const isComplete = this.logic.getCurrentStage().stage === wardrobeStages.length;
    const text = createParagraph(`messages:Wardrobe${isComplete ? 'Full' : 'Desc'}Text`, FONTS.SEASON_TEXT!, {
      width: style.textWidth,
      height: style.textHeight,
    });
    const [banner, list] = [this.createBanner(), this.createList()];
    const column = (parts: Node[]) => new Layout(parts, { direction: TOP_TO_BOTTOM, margin: style.margin });
    const content = isUprightScreen()
      ? column([banner, list, text])
      : new Layout([column([banner, text]), list], { margin: style.margin });
    content.setScale(forMode(style.scale));
    // The window's frame doesn't count the scale of its content.
    return new Layout([content]);
  }

  /** Creates the image with the hero, and the time left. */
  private createBanner(): Node {
    const { hero: heroStyle, timer } = style.banner;
    const banner = new Sprite(quarvel.skins.getSlot('wardrobeWindowBanner') ?? '@wardrobe_window#frame#window_bg');
    const hero = new HeroFigure(heroStyle);
    hero.setPosition(banner.width / 2 + heroStyle.x, heroStyle.height / 2 + heroStyle.y);
    banner.addChild(hero);
    const left = this.mission.getTimeLeft();
    if (left === 0) return banner;
    const clock = new CountDownView(new CountDown(left, { onFinish: () => this.closeIfOpen() }), {
      font: FONTS.WINDOW_SMALL_TEXT!,
      background_image: '@wardrobe_window#frame#timer_bg',
    });
    clock.fitTo(0.75 * timer.width, 0.7 * timer.height);
    clock.setPosition(banner.width / 2, timer.height / 2 + timer.dy);
    banner.addChild(clock);
    return banner;
  }

  private createList(): Node {
    const { width, height, padding, margin } = style.list;
    const { stage: current, progress } = this.logic.getCurrentStage();
    const createRow = (index: number) =>
      new WardrobeStageView({
        number: index + 1,
        isComplete: index < current,
        progress: index === current ? progress : undefined,
        canBuy: () => this.mission.isRunning(),
        onBuy: () => this.buy(),
      });
    const rows = wardrobeStages.map((_, index) => createRow(index));
    const list = new ScrollView(new Layout(rows, { direction: VERTICAL, margin }), {
      direction: ScrollView.DIR_VERTICAL,
    });
    list.setContentSize(width, forMode(height));
    list.scrollToPercent(100);
    const scroll = () => list.scrollTo(rows[current], style.scroll.perRowTime * (rows.length - 1 - current));
    if (current < rows.length - 1) list.runAfter(style.scroll.delay, scroll);
    const box = createPlate('@main#frame#light_bg_png', { width, height: list.height + 2 * padding });
    list.setPosition(width / 2, box.height / 2);
    box.addChild(list);
    return box;
  }

  /** Completes the current stage. The gold is already paid. */
  private buy(): void {
    const { logic, mission } = this;
    const { stage } = logic.getCurrentStage();
    logic.addLevels(logic.getProgressForStage(stage + 1) - mission.result);
    this.close();
  }
}

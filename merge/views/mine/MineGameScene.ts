import {
  delay,
  fadeIn,
  fadeOut,
  forMode,
  isUprightScreen,
  listenTouch,
  Node,
  removeSelf,
  sequence,
} from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { ActionPlayer } from '../../../framework/flow/ActionPlayer';
import { quarvel } from '../../../framework/quarvel';
import { Button } from '../../../framework/ui/buttons/Button';
import { bounce } from '../../../framework/ui/effects/bounce';
import { makeControl } from '../../../framework/ui/effects/makeControl';
import { FixedWidthScene } from '../../../framework/ui/scene/FixedWidthScene';
import type { BackgroundStyle, MusicStyle } from '../../../framework/ui/scene/sceneStyle';
import { generateOnlyText } from '../../../framework/ui/text/generateOnlyText';
import { ScaledProgressBar } from '../../../framework/ui/widgets/ScaledProgressBar';
import type { Place } from '../../minigames/mine/MineField';
import { MineSweeper } from '../../minigames/mine/MineSweeper';
import { miniGameVisit } from '../../model/miniGameVisit';
import { MineFieldView } from './MineFieldView';
import { MineScenery } from './MineScenery';
import { mineSceneStyle } from './mineStyles';

/** The dragon's den, a minesweeper game. The player cracks rocks and keeps what is found under them. */
export class MineGameScene extends FixedWidthScene {
  readonly mineGame = new MineSweeper();
  readonly field = new MineFieldView(this.mineGame);
  private readonly total = this.mineGame.cellsToOpen;
  private readonly progress = new ScaledProgressBar({
    progress: '@minesweeper#frame#progress_bar',
    background: '@minesweeper#frame#progress_background',
    padding: { x: 6, y: 6 },
  });
  private readonly opened = generateOnlyText(`0/${this.total}`, FONTS.MINE_TOTAL_TEXT!);
  private readonly scenery = new MineScenery();
  /** Parent of the guide button, which slides out of this corner. */
  private readonly corner = new Node();
  /** The text that takes the place of the progress bar after a loss. */
  private wayOut?: Node;

  constructor() {
    super('mine');
    this.scene.addChild(this.scenery, -1);
    this.scene.addChild(this.field);
    this.scene.addChild(this.progress);
    this.progress.addChild(this.opened, 1);
    this.scene.addChild(this.corner, 2);
    this.placeParts();
    this.createGuideButton();
    this.listenToGame();
    quarvel.eventLogger.logEvent('minesweeper_start');
  }

  protected override getBackgroundStyles(): BackgroundStyle {
    return {
      background: '@minesweeper#url#background',
      animation: '@minesweeper#json#background_json',
    };
  }

  protected override getAudioStyles(): MusicStyle {
    return { res: '@minesweeper#url#background_music_mine', delay: 1 };
  }

  override onReplace(): void {
    delete quarvel.metha.playersTurns.mine;
  }

  /** Asks before leaving, because the finds are lost. Before the first crack the den stays available. */
  override closeAction(): void {
    const { metha } = quarvel;
    const { gold = 0, coins = 0, energy = 0 } = this.mineGame.reward;
    let isLeaving = false;
    const ask = metha.showWindow('ConfirmExitWindow', {
      text: 'messages:ConfirmExitWindow.text',
      reward: { gold, coins, energy },
      onAction: () => {
        isLeaving = true;
      },
    });
    const decide = (next: () => void) => {
      if (!isLeaving) {
        next();
        return;
      }
      if (!this.mineGame.isStarted()) miniGameVisit.end({ reward: { canceled: true } });
      metha.gotoMainScene(next);
    };
    metha.display({ focus: 'ConfirmMineExit', actions: [ask, decide] });
  }

  protected override placeParts(): void {
    const { width, height } = this.scene;
    const { field, progress, guide } = mineSceneStyle;
    const offset = this.getBandHeight();
    const room = { width: width - field.sideRoom, height: height - forMode(field.rooms) };
    const wanted = forMode([this.field.width, this.field.width + 460, this.field.width + 460]);
    this.field.placeAround();
    this.field.setScale(Math.min(1, room.width / wanted, room.height / this.field.height));
    this.field.setPosition(width / 2, height / 2 + forMode(field.dy));
    this.progress.setDimension({ width: Math.min(progress.width, room.width), height: progress.height });
    this.progress.setAnchorPoint(0.5, 0);
    this.progress.setPosition(width / 2, progress.bottom - offset);
    this.placeScenery(offset);
    this.opened.setPosition(this.progress.width / 2, this.progress.height / 2);
    this.placeWayOut();
    this.corner.setScale(forMode(guide.scales));
    this.corner.setPosition(guide.margin, height - guide.margin);
  }

  private placeScenery(offset: number): void {
    const { scene, field, progress, scenery } = this;
    const heightOf = (y: number) => field.y + field.scaleY * (y - field.height / 2);
    scenery.visible = isUprightScreen();
    scenery.place(scene.width, {
      screenBottom: -offset,
      progressTop: progress.y + progress.height,
      fieldBottom: heightOf(0),
      totalsTop: heightOf(field.totals.y + field.totals.height / 2),
      screenTop: scene.height + offset,
    });
  }

  private createGuideButton(): void {
    const { metha } = quarvel;
    const guide = new Button({
      button_png: '@minesweeper#frame#guide_button',
      button_on_png: '@minesweeper#frame#guide_button_on',
      onClicked: () => metha.display({ focus: 'GuideMine', action: metha.showWindow('MineGuideWindow') }),
    });
    guide.setPosition(guide.width / 2, -guide.height / 2);
    this.corner.addChild(guide);
    makeControl(guide, 'guideButton');
  }

  // ——— The game ———

  private listenToGame(): void {
    const { mineGame, field, progress } = this;
    mineGame.onChangeRocksLeft = this.createListener((left) => this.showProgress(this.total - left));
    mineGame.onAskContinue = this.createListener((place) => this.askContinue(place));
    const hide = () => progress.runAction(sequence(fadeOut(0.3), removeSelf()));
    mineGame.onWin = this.createListener(() => this.win());
    mineGame.onVictory = this.createListener(() => {
      hide();
      field.leave();
    });
    mineGame.onLose = this.createListener(() => {
      hide();
      this.showWayOut();
      const listening = listenTouch(-1, {
        onBegan: () => {
          listening.remove();
          this.goHome();
          return true;
        },
      });
    });
  }

  /** Says that a tap anywhere leaves the mine. */
  private showWayOut(): void {
    const text = generateOnlyText('messages:minesweeper.youLoseContinue', FONTS.MINE_TOTAL_TEXT!);
    text.opacity = 0;
    Object.assign(text, { adviceTarget: 'leave' });
    text.runAction(sequence(delay(0.5), fadeIn(0.3)));
    this.scene.addChild(text);
    this.wayOut = text;
    this.placeWayOut();
  }

  private placeWayOut(): void {
    const { x, y, height } = this.progress;
    this.wayOut?.setPosition(x, y + height / 2);
  }

  private showProgress(opened: number): void {
    const percentage = Math.floor((100 * opened) / this.total);
    this.progress.animatedChange(percentage - this.progress.getPercentage());
    this.opened.setText(`${opened}/${this.total}`);
    bounce(this.opened, { scale: 1.3 });
  }

  /** Asks the player to pay for a bomb, once the focus is free. Without payment the bomb explodes. */
  private askContinue(place: Place): void {
    const { mineGame, field } = this;
    const { metha } = quarvel;
    let isPaid = false;
    const onPaid = () => {
      isPaid = true;
      mineGame.defuse();
    };
    const hideMiner = (next: () => void) => {
      field.showMiner(false);
      next();
    };
    const ask = metha.showWindow('MineContinueWindow', { reward: mineGame.reward, onPaid });
    const decide = (next: () => void) => {
      field.showMiner(true);
      if (isPaid) {
        mineGame.resume();
        next();
        return;
      }
      // Keeps the focus with the player: they may look at the revealed field before leaving.
      metha.playersTurns.mine = () => true;
      mineGame.explode(place);
    };
    this.displayWhenFree({ focus: 'loseMine', actions: [hideMiner, ask, decide] });
  }

  private win(): void {
    const { metha, eventLogger } = quarvel;
    this.field.cheer();
    eventLogger.logEvent('minesweeper_victory');
    const praise = metha.showWindow('MineVictoryWindow', this.mineGame.reward);
    this.displayWhenFree({
      focus: 'VictoryMine',
      actions: [ActionPlayer.delay(1000), praise, (next) => metha.gotoMainScene(next)],
    });
  }

  private goHome(): void {
    const { metha } = quarvel;
    metha.distract({ focus: 'backToMain', action: (next) => metha.gotoMainScene(next) });
  }
}

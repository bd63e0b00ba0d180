import { listenTouch, Node, scaleTo } from '../../../../engine';
import { once } from '../../../core/once';
import { levels } from '../../../levelsNamespace';
import { quarvel } from '../../../quarvel';
import type { Friend } from '../../../social/FriendsCache';
import { GroupToggler } from '../../../ui/effects/GroupToggler';
import type { BackgroundStyle } from '../../../ui/scene/sceneStyle';
import { Lantern } from '../../boosters/Lantern';
import { LevelGun } from '../../boosters/LevelGun';
import { GunView } from '../../boosters/views/GunView';
import { showLanternBonus } from '../../boosters/views/showLanternBonus';
import { ComboView } from '../../effects/views/ComboView';
import { createExclamationView } from '../../effects/views/exclamations/createExclamationView';
import type { Level } from '../../episodes/Level';
import { findBeatenFriend } from '../../friends/findBeatenFriend';
import { GameBase, type Outcome } from '../../game/GameBase';
import { chooseStyling } from '../../views/chooseStyling';
import { GameSceneBase } from '../../views/GameSceneBase';
import { gameSceneStyle } from '../../views/gameSceneStyle';
import { Boatswain } from '../Boatswain';
import { LevelLife } from '../LevelLife';
import { recordOutcome } from '../recordOutcome';
import { reportFirstStart } from '../reportFirstStart';
import { CloversView } from './CloversView';
import { GameMessageView } from './GameMessageView';
import { listLevelBundles } from './listLevelBundles';
import { listOutcomeSteps } from './outcomeSteps';
import { RewardGoldView } from './RewardGoldView';
import { TournamentPlayersView } from './TournamentPlayersView';

const EXCLAMATION_Z_ORDER = 20;
/** Above the field, below the controls at the edges. */
const SHIELD_Z_ORDER = 19;
const ZOOM_SECONDS = 0.8;

/** A part of the scene that all levels share. */
export interface LevelPart extends Node {
  /** Called by `placeParts`. */
  place(): void;
}

/**
 * Scene of a level that can be won and lost. A lost level costs a life. After the outcome, the scene shows the closing
 * animations and windows, and then goes where `boatswain` says. A game derives its scene from this class and adds its
 * field. `placeParts` is called again when the player turns the phone, while the game goes on:
 *
 *     class StonesScene extends LevelScene {
 *       private readonly field: FieldView;
 *
 *       constructor(game: Stones, level: Level) {
 *         super(game, level);
 *         this.field = new FieldView(game);
 *         this.scene.addChild(this.field);
 *         this.placeParts();
 *       }
 *
 *       protected override placeParts(): void {
 *         super.placeParts();
 *         this.field.setPosition(this.scene.width / 2, this.scene.height / 2);
 *       }
 *     }
 */
export abstract class LevelScene extends GameSceneBase {
  static override readonly BUNDLES = (game?: GameBase, level?: Level): readonly string[] => [
    ...listLevelBundles(GameSceneBase.BUNDLES(game, level), game, level),
    ...(game?.gameMission ? ['missions'] : []),
    ...(game?.gameMission?.entry.bundle ? [game.gameMission.entry.bundle] : []),
    ...(game && Lantern.FindForStart(game) ? ['lantern'] : []),
    'gamemessage',
    'tournament',
  ];

  protected override readonly bgScaleMargin: number = gameSceneStyle.startAnimation.scale;
  readonly boatswain: Boatswain;
  /** True from the outcome until the flow after it starts. */
  wantAnimateChangeOutcome = false;
  private readonly life: LevelLife;
  private isAskingToLeave = false;
  private readonly gun = LevelGun.Get();
  private readonly parts: LevelPart[] = [];
  private readonly rivals = this.game.competition && new TournamentPlayersView(this.game.competition);
  private readonly exclamations = createExclamationView();
  /** Takes all touches on the field until the level has started. */
  private readonly shield = new Node();
  /** The player's league before the level. */
  oldLeague = quarvel.user.league;
  /** The friend whom the player overtakes with a victory. */
  readonly beatenFriend?: Friend;
  /** Lets the counters share a place on a vertical screen. */
  readonly groupToggler = new GroupToggler();

  constructor(game: GameBase, level: Level) {
    super(game, level);
    this.boatswain = new Boatswain(level);
    this.beatenFriend = findBeatenFriend(level);
    this.life = new LevelLife(game);
    this.addViews();
    game.churnActivated = once(() => reportFirstStart(level));
    if (!quarvel.flags.introDisabled) {
      this.scene.setScale(1 / this.bgScaleMargin);
      this.addShield();
    }
    // Levels outside the map have an episode of their own, which nothing else releases.
    if (level.episode.levelNo !== undefined) this.registerCleanupCallback(() => level.unload());
    game.onChangeOutcomeListeners.misc = this.createListener(() => {
      quarvel.audio.fadeOut();
      this.gun?.hide();
      game.combo?.reset();
    });
    game.afterOnChangeOutcomeListeners.gameScene = this.createListener((outcome) => this.onOutcome(outcome));
  }

  // ——— For the scenes of games ———

  protected override placeParts(): void {
    const { width, height } = this.scene;
    for (const part of this.parts) part.place();
    this.exclamations.setPosition(width / 2, height / 2);
    this.shield.setContentSize(width, height);
  }

  /** Returns the width at the left edge that a tournament within the level covers. The field keeps out of it. */
  protected getCoveredWidth(): number {
    return this.rivals?.getCoveredWidth() ?? 0;
  }

  /** Shows the end of the game on its field, for example the last falling stones. */
  waitWinLoseAnimations(done: () => void): void {
    done();
  }

  animateGoalsComplete(done: () => void): void {
    done();
  }

  // ——— Start ———

  protected override displayIntro(done: () => void): void {
    const { dailyLevel } = quarvel;
    const begin = () =>
      showLanternBonus(this.scene, this.game, () => {
        this.shield.removeFromParent();
        this.gun?.showUp();
        this.startTutorial();
        done();
      });
    this.animateSceneBg(() =>
      super.displayIntro(() => {
        if (dailyLevel) dailyLevel.explain(this.level, begin);
        else begin();
      }),
    );
  }

  private addViews(): void {
    const { game, gun, rivals, scene, parts } = this;
    const { rewardGoldView, gameMission, combo } = game;
    if (rewardGoldView) parts.push(new RewardGoldView(this));
    if (gameMission) parts.push(new CloversView(this, gameMission));
    if (rivals) parts.push(rivals);
    parts.push(new GameMessageView(game));
    if (combo) parts.push(ComboView.create(scene, combo));
    if (gun) parts.push(new GunView(gun));
    for (const part of parts) scene.addChild(part);
    scene.addChild(this.exclamations, EXCLAMATION_Z_ORDER);
  }

  /** Zooms in at the start of the level and out at its end. */
  animateSceneBg(done: () => void): void {
    const scale = this.game.outcome === undefined ? 1 : 1 / this.bgScaleMargin;
    this.scene.runAction(scaleTo(ZOOM_SECONDS, scale));
    this.game.counter.setTimeoutUnblocked(done, ZOOM_SECONDS * 1000);
  }

  protected override getBackgroundStyles(): BackgroundStyle {
    if (!this.level) throw new Error(`Level is undefined in getBackgroundStyles ${quarvel.gameSceneLogs.join(' ')}`);
    const { bundle, skin, pattern } = chooseStyling(this.level, this.game);
    const animation = `@${bundle}#json#background_spine`;
    const seasonal = quarvel.skins.getSlot<BackgroundStyle>('gameSceneBg');
    const background = `@${bundle}#url#background`;
    return seasonal ?? { background, animation, skin, pattern: pattern ? background : undefined };
  }

  private startTutorial(): void {
    const { tutorial } = levels;
    if (!tutorial || !this.game.levelWithTutorial?.()) return;
    tutorial.setGame(this.game);
    tutorial.start();
  }

  private addShield(): void {
    listenTouch(this.shield, { onBegan: () => true });
    this.scene.addChild(this.shield, SHIELD_Z_ORDER);
  }

  // ——— Leaving ———

  override closeAction(): void {
    const { game } = this;
    if (game.outcome !== undefined || this.isAskingToLeave || quarvel.metha.isFocused()) return;
    if (game.stillNoPenalty()) {
      game.giveUp();
      return;
    }
    this.isAskingToLeave = true;
    const onClose = () => {
      this.isAskingToLeave = false;
    };
    const ask = quarvel.metha.showWindow('ConfirmExitWindow', { onAction: () => game.lose(), onClose, game });
    quarvel.metha.display({ focus: 'GameSceneCloseAction', action: ask });
  }

  // ——— Outcome ———

  /** Counts the outcome at once; its animations start when no other flow runs. */
  private onOutcome(outcome: Outcome): void {
    const { user, metha } = quarvel;
    const { level } = this;
    if (quarvel.config.debugMode) console.log('OUTCOME: ', outcome);
    level.wasCurrent = level.isCurrentLevel();
    this.oldLeague = user.league;
    this.life.settle(outcome);
    recordOutcome(this.game, level, outcome);
    this.wantAnimateChangeOutcome = true;
    metha.whenFreeFocus(() => this.playChangeOutcome());
  }

  private playChangeOutcome(): void {
    // The clock of a lost bonus round shows that the time is over.
    const isLate = this.game.outcome === GameBase.OUTCOME_LOST && this.level.episode.isBonusRound();
    quarvel.metha.display({
      focus: 'ChangeOutcome',
      control: ['panel_info', ...(isLate ? ['MenuBarBonusRoundTimerItem'] : [])],
      filter: () => this.wantAnimateChangeOutcome,
      actions: [
        (next) => {
          this.wantAnimateChangeOutcome = false;
          next();
        },
        ...listOutcomeSteps(this),
      ],
    });
  }
}

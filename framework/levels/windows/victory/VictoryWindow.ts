import { call, delay, type Node, repeatForever, sequence } from '../../../../engine';
import { gameHas } from '../../../core/config/features';
import { FONTS } from '../../../core/styles/FONTS';
import { styleTable } from '../../../core/styles/styles';
import { quarvel } from '../../../quarvel';
import { bundles } from '../../../resources/bundles';
import { SHARES } from '../../../social/SHARES';
import { ShareBonusButton } from '../../../social/views/ShareBonusButton';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { Layout } from '../../../ui/layout/Layout';
import { createParagraph } from '../../../ui/text/createParagraph';
import { Window } from '../../../ui/window/Window';
import type { Level } from '../../episodes/Level';
import type { GameBase } from '../../game/GameBase';
import type { Boatswain } from '../../play/Boatswain';
import { InviteComponent } from '../parts/InviteComponent';
import { RoundCountdownComponent } from '../rounds/RoundCountdownComponent';
import { RoundResultsComponent } from '../rounds/RoundResultsComponent';
import { decorateVictory } from './decorateVictory';
import { LanternChange } from './LanternChange';
import { listMedallionItems, MedallionComponent } from './MedallionComponent';
import { listShownKinds, RewardsBlock } from './RewardsBlock';
import { TreasureSearchRewardComponent } from './TreasureSearchRewardComponent';
import { VictoryAnimationComponent } from './VictoryAnimationComponent';
import type { VictoryChange } from './VictoryChange';
import { VictoryWindowButton } from './VictoryWindowButton';
import { VictoryWindowHero } from './VictoryWindowHero';

const sound = (name: string) => `@victorywindow#url#${name}`;

export const victoryWindowStyle = styleTable('VictoryWindow', {
  content: { margin: 20, padding: { x: 20 } },
  /** Padding after a round of a knockout, which has no buttons. */
  roundPadding: { x: 20, bottom: 10 },
  /** The text after a level without rewards; undefined for none. */
  noRewards: { width: 520 } as { width: number } | undefined,
  /** Sounds of a victory, and after a round of a knockout. */
  sounds: { delay: 0, links: [sound('win_effect'), sound('win_effect_2')], round: sound('round_win_effect') },
  /** A sound that some games repeat while the window is open. */
  loop: { key: 'victory_looped_effect', delay: 2, interval: 4 },
  /** True to hide the caption of a farm's key. */
  providesComponent: { noLabel: false },
  /** Seconds before the views of changes outside the level appear. */
  changes: { delay: 0 },
});

/** Seconds between the end of the countdown to the next round and the closing of the window. */
const LEAVE_SECONDS = 0.5;

interface VictoryOptions {
  level: Level;
  game: GameBase;
  boatswain: Boatswain;
}

/**
 * Closes a won level: shows its rewards, which have been paid, and offers to enlarge them. After a round of a knockout
 * game it also shows both players, and closes by itself.
 */
export class VictoryWindow extends Window {
  private rewardsBlock?: RewardsBlock;
  private roundCountdown?: RoundCountdownComponent;

  constructor(private readonly options: VictoryOptions) {
    super();
  }

  protected override listBundles(): string[] {
    const { game, level } = this.options;
    return [
      'victorywindow',
      'hero',
      'social_buttons',
      ...(game.rewards.piggyBank ? ['piggybank_window'] : []),
      ...(new LanternChange(level).isActive() ? ['lantern'] : []),
    ];
  }

  protected override onWindowLoaded(): void {
    const { level, game } = this.options;
    const { changes } = victoryWindowStyle;
    const isRound = game.round !== undefined;
    super.onWindowLoaded({
      sound: false,
      name: 'victorywindow',
      title: gameHas('victoryTitle') ? 'messages:VICTORY' : undefined,
      content: this.createContent(),
      buttons: isRound ? [] : this.addButtons(),
      share: !isRound && this.getShareOptions(),
      closeButton: !isRound,
      notCloseByTouchInShadow: isRound,
      onClose: () => VictoryWindowHero.dismiss(),
    });
    decorateVictory(this.window!, level);
    this.addMedallion();
    const prompt = InviteComponent(this);
    if (isRound) {
      new VictoryWindowHero().showOn(this);
      // On upright screens, both stand in the same place.
      if (prompt) prompt.zOrder = VictoryWindowHero.Z_ORDER + 1;
      this.pauseDuringAdverts();
    }
    this.runAfter(changes.delay, () => this.runChanges());
    this.playSounds();
  }

  protected override onShow(): void {
    this.buttons?.onShow();
    this.roundCountdown?.resumeCountdown();
  }

  protected override onHide(): void {
    this.roundCountdown?.pauseCountdown();
  }

  /** Shows gold that the player has got for sharing. Returns false when the window shows no gold. */
  addReward(gold: number): boolean {
    return this.rewardsBlock?.addGold(gold) ?? false;
  }

  private playSounds(): void {
    const { audio } = quarvel;
    const { sounds, loop } = victoryWindowStyle;
    if (this.options.game.round) {
      audio.playSound(sounds.round);
      return;
    }
    this.runAfter(sounds.delay, () => {
      for (const link of sounds.links) audio.playSound(link);
    });
    const repeated = bundles.victorywindow?.urls[loop.key];
    if (!repeated) return;
    const play = call(() => audio.playSound(repeated));
    this.runAction(sequence(delay(loop.delay), repeatForever(sequence(play, delay(loop.interval)))));
  }

  /** Lists what the victory has changed outside the levels. */
  protected listChanges(): VictoryChange[] {
    return [new LanternChange(this.options.level)].filter((change) => change.isActive());
  }

  private runChanges(): void {
    for (const change of this.listChanges()) {
      const view = change.createView(this);
      view.showUp();
      view.animateChange(change.calculateDelta());
    }
  }

  private createContent(): Layout {
    const { game } = this.options;
    const kinds = listShownKinds(game);
    if (kinds.length) this.rewardsBlock = new RewardsBlock(game, kinds);
    if (game.round) this.roundCountdown = new RoundCountdownComponent(() => this.leaveRound());
    const content = [this.createTop(), this.rewardsBlock ?? createNoRewardsText(), this.roundCountdown];
    const { content: style, roundPadding } = victoryWindowStyle;
    const padding = game.round ? roundPadding : style.padding;
    return new Layout(content, { direction: TOP_TO_BOTTOM, margin: style.margin, padding });
  }

  private createTop(): Node {
    const { round } = this.options.game;
    if (round) return new RoundResultsComponent(round);
    const { noLabel } = victoryWindowStyle.providesComponent;
    const key = quarvel.metha.getMainObject().createProvidedKey?.({ victory: true, noLabel });
    return key ?? new VictoryAnimationComponent({ victory: true });
  }

  /** An advert covers the game without opening a window. */
  private pauseDuringAdverts(): void {
    const { onStartPlayListeners, onEndPlayListeners } = quarvel.rewardedAdsManager;
    onStartPlayListeners.rewarded.roundCountdown = this.createListener(() => this.roundCountdown?.pauseCountdown());
    onEndPlayListeners.rewarded.roundCountdown = this.createListener(() => {
      if (this.visible) this.roundCountdown?.resumeCountdown();
    });
  }

  private leaveRound(): void {
    VictoryWindowHero.dismiss();
    this.runAfter(LEAVE_SECONDS, () => this.closeIfOpen());
  }

  private addButtons(): Node[] {
    const { level, boatswain } = this.options;
    const next = new VictoryWindowButton({ level, boatswain, onPressed: () => this.close() });
    const isDailyCup = level.episode.isDailyCup();
    if (!level.isRegular() && !isDailyCup) return [next];
    const shareBonus = isDailyCup ? SHARES.dailyCup : SHARES.victory;
    const { toReplace } = this.getShareOptions();
    const share = ShareBonusButton.create({ window: this, shareBonus, level, toReplace });
    return share ? [next, share] : [next];
  }

  private getShareOptions(): { shareId: string; toReplace: Record<string, unknown> } {
    const { level, game } = this.options;
    if (level.episode.isDailyCup()) {
      const amount = game.getDailyCupStars();
      // Other games count points instead of stars.
      const stars = quarvel.config.type === 'match3' ? `messages:Share.DailyCup.stars${amount}` : amount;
      return { shareId: SHARES.dailyCup.id, toReplace: { stars } };
    }
    const { episodeNo, levelNo } = level;
    const score = quarvel.userresult.getScoresForLevel(episodeNo, levelNo);
    return { shareId: SHARES.victory.id, toReplace: { levelNo: level.getHumanReadableNumber(), score } };
  }

  private addMedallion(): void {
    const { game } = this.options;
    const items = listMedallionItems(game);
    if (Object.keys(items).length > 0) this.addChild(new MedallionComponent(items));
    if (game.rewards.background_clover && TreasureSearchRewardComponent.IsAvailable())
      this.window!.addChild(new TreasureSearchRewardComponent());
  }
}

/** Creates the text that replaces the rewards after a level without any. */
function createNoRewardsText(): Node | undefined {
  const { noRewards } = victoryWindowStyle;
  const font = FONTS.VICTORY_NO_REWARDS_TEXT ?? FONTS.WINDOW_TEXT!;
  return noRewards && createParagraph('messages:VictoryWindow.rewardsAhead', font, noRewards);
}

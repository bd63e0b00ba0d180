import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import { bundles } from '../../resources/bundles';
import { isVirtualLink } from '../../resources/virtualLinks';
import { FixedWidthScene } from '../../ui/scene/FixedWidthScene';
import type { MusicStyle } from '../../ui/scene/sceneStyle';
import type { Level } from '../episodes/Level';
import type { GameBase } from '../game/GameBase';
import { chooseStyling } from './chooseStyling';
import { gameSceneStyle } from './gameSceneStyle';

/** Base scene of all games: resources, music and transition. */
export class GameSceneBase extends FixedWidthScene {
  static override readonly BUNDLES: (game?: GameBase, level?: Level) => readonly string[] = () => listBundles();
  static readonly ChooseStyling = chooseStyling;

  constructor(
    readonly game: GameBase,
    readonly level: Level,
  ) {
    super('game');
    const { environment, exclamation, eventLogger, abTest } = quarvel;
    const { levelNo, episodeNo, hash } = level;
    exclamation.setGame(game);
    Object.assign(environment, { levelNo, episodeNo });
    game.initPool();
    if (level.isRegular() || level.episode.isBonusWorldLevel()) eventLogger.logEvent('level_start', { hash });
    if (abTest.group) eventLogger.logEvent(`abtest_${abTest.group}_level_start`);
  }

  override playIntro(): void {
    this.needDisplayIntro = false;
    quarvel.metha.display({
      focus: 'GameScene.intro',
      control: 'panel_info',
      action: (next) => this.displayIntro(next),
    });
  }

  protected override displayIntro(done: () => void): void {
    this.game.showUp(() => {
      const { level } = this;
      if (level.isRegular()) levels.fps.run(Number(level.episodeNo), level.levelNo);
      quarvel.placements.run('AFTER_GAME_START');
      done();
    });
  }

  protected override getAudioStyles(): MusicStyle {
    const { music = '' } = chooseStyling(this.level, this.game);
    // Games without music for hard levels play the usual one.
    const name = bundles.game?.urls[music] ? music : gameSceneStyle.STYLING.regular[0]!.music;
    const res = quarvel.skins.getSlot<string>('gameAudio') ?? (isVirtualLink(music) ? music : `@game#url#${name}`);
    return { res, delay: gameSceneStyle.sound.delay };
  }
}

/** Bundles that every level needs. */
function listBundles(): string[] {
  const extras = ['exclamations', 'boosters', 'combo_background', `letters_${quarvel.settings.language}`];
  return ['game', 'heroes', 'dialogues_minimal', ...extras.filter((name) => bundles[name])];
}

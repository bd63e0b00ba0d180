import { levelGameTexts } from '../../content/texts/levelGames';
import { call, delay, type Node, repeatForever, sequence } from '../../engine';
import { RewardedAdsManager } from '../../framework/ads/RewardedAdsManager';
import { Messages } from '../../framework/core/Messages';
import { Random } from '../../framework/core/Random';
import { Metha } from '../../framework/flow/Metha';
import type { LevelResult } from '../../framework/levels/episodes/FriendsResults';
import type { Level } from '../../framework/levels/episodes/Level';
import type { GameBase } from '../../framework/levels/game/GameBase';
import type { Boatswain } from '../../framework/levels/play/Boatswain';
import { GameMessageView } from '../../framework/levels/play/views/GameMessageView';
import { TournamentPlayersView } from '../../framework/levels/play/views/TournamentPlayersView';
import { LevelStartWindow } from '../../framework/levels/windows/LevelStartWindow';
import { HeroView } from '../../framework/levels/windows/parts/HeroView';
import { ScoreComponent } from '../../framework/levels/windows/parts/ScoreComponent';
import { StarsComponent } from '../../framework/levels/windows/parts/StarsComponent';
import { WordsListComponent } from '../../framework/levels/windows/parts/WordsListComponent';
import { TutorialFinishWindow } from '../../framework/levels/windows/TutorialFinishWindow';
import { MedallionComponent, medallionStyle } from '../../framework/levels/windows/victory/MedallionComponent';
import { VictoryAnimationComponent } from '../../framework/levels/windows/victory/VictoryAnimationComponent';
import { VictoryWindow } from '../../framework/levels/windows/victory/VictoryWindow';
import { levels } from '../../framework/levelsNamespace';
import { Competition } from '../../framework/missions/competition/Competition';
import { quarvel } from '../../framework/quarvel';
import { TOP_TO_BOTTOM } from '../../framework/ui/layout/arrangeWithMargins';
import { Layout } from '../../framework/ui/layout/Layout';
import { RepeatablePattern } from '../../framework/ui/layout/RepeatablePattern';
import { SettingsWindow } from '../../framework/windows/SettingsWindow';
import type { Sheet } from './Sheet';

const folders = ['games/stones/packed/'];

interface LevelLook {
  /** Kind of the level's episode, such as "dailycup". */
  kind?: string;
  isHard?: boolean;
  isTricky?: boolean;
  results?: readonly LevelResult[];
}

/** Stands in for a level, and for the services that its windows ask. */
function createLevel({ kind = 'regular', isHard = false, isTricky = false, results = [] }: LevelLook = {}): Level {
  Object.assign(quarvel, {
    flags: {},
    user: { id: 'me', episode: 1, level: 3, checkAvailable: () => false, getVirtualDisplayLevel: () => 19 },
    userresult: { getScoresForLevel: () => 12450 },
    missionManager: { getRunningMission: () => undefined, skipNext: () => false },
    rewardedAdsManager: Object.assign(new RewardedAdsManager(), { isAvailable: () => true }),
    boostersCounter: { getAmount: () => 3, onChangeListeners: {} },
    piggyBank: { isFull: () => false },
    dailyLevel: { isStartFromPortlet: () => false },
    social: { isInitialized: () => true, isLoggedIn: () => false },
    competitionPlayers: { getAmount: () => 0, onAvailableListeners: {} },
    friends: { getPlayer: () => ({ id: 'me', name: 'Maya' }) },
    eventLogger: { logEvent: () => {} },
    sideBar: { refreshAllIcons: () => {}, findIconWithForce: () => undefined },
    toolbar: { anyItemWithForce: () => undefined },
    forces: { isShown: () => true },
  });
  Object.assign(quarvel.metha, {
    hasLevelMap: () => true,
    withSimpleMain: () => false,
    getType: () => 0,
    getMainObject: () => ({}),
    compound: () => {},
  });
  Object.assign(quarvel.config, {
    type: 'match3',
    name: 'stones',
    features: ['boostersBefore', 'medallion'],
    results: true,
  });
  // biome-ignore lint/complexity/useLiteralKeys: the dictionary is private
  Messages.setDictionary({ ...Messages['dictionary'], ...levelGameTexts });
  const is = (type: string) => () => kind === type;
  return {
    episodeNo: 1,
    levelNo: 3,
    stars: 2,
    isRegular: is('regular'),
    isCurrentLevel: () => true,
    wasCurrent: true,
    isHard: () => isHard,
    isTricky: () => isTricky,
    isLastLevelOnEpisode: () => true,
    getHumanReadableNumber: () => 19,
    episode: {
      isDailyCup: is('dailycup'),
      isDailyLevel: is('daily'),
      isBonusRound: is('bonus'),
      isComingSoon: () => false,
      getHardLevels: () => [],
      friendsResults: results.length ? { listFriendResults: () => results, listTop4: () => results } : undefined,
    },
  } as unknown as Level;
}

const createGame = (level: Level, more: object = {}) =>
  ({ level, rewards: { gold: 25, exp: 3, piggyBank: 4 }, getDailyCupStars: () => 2, ...more }) as unknown as GameBase;

const players = ['Maya', 'Oskar', 'Lin', 'Benjamin the Great', 'Dora'].map((name, index) => ({
  id: index ? `player${index}` : 'me',
  name,
  amount: 12 - 2 * index,
  player: index === 0,
}));

function openVictory(level: Level, more?: object): void {
  const game = createGame(level, more);
  quarvel.windows.open(VictoryWindow, { level, game, boatswain: { level } as Boatswain });
}

/** The best results of friends, below the start window of a hard level. */
export const highScores: Sheet = {
  folders,
  bundles: ['reward_icons'],
  show() {
    const results = players.slice(0, 4).map(({ amount, ...player }) => ({ ...player, score: 1200 * amount }));
    quarvel.windows.open(LevelStartWindow, { level: createLevel({ isHard: true, results }) });
  },
};

/** The end of a round of a knockout. */
export const roundVictory: Sheet = {
  folders,
  bundles: ['hero'],
  show() {
    const round = { results: players, isWinner: (id: string) => id === 'me' };
    openVictory(createLevel(), { round });
  },
};

/** The victory window of a level of the daily cup. */
export const cupVictory: Sheet = { folders, show: () => openVictory(createLevel({ kind: 'dailycup' })) };

/** The victory window of a bonus round. */
export const bonusVictory: Sheet = {
  folders,
  bundles: ['hero'],
  show: () => openVictory(createLevel({ kind: 'bonus' })),
};

/** The victory window of a hard level in a game where players build a house, with all that a medallion can show. */
export const homeVictory: Sheet = {
  folders,
  bundles: ['victorywindow'],
  show({ scene }) {
    const level = createLevel({ isHard: true });
    Object.assign(quarvel.metha, { getType: () => Metha.HOMEFIX });
    openVictory(level);
    medallionStyle.items.shovels.byAmount = { 5: { open: 'open5', idle: 'idle5' } };
    scene.addChild(new MedallionComponent({ shovels: 5, stars: 3, slot_machine_tickets: 1 }), 50);
  },
};

/** A tournament within a level: the player falls back and catches up. Messages of all kinds of levels follow. */
export const levelTournament: Sheet = {
  folders,
  bundles: ['tournament', 'gamemessage'],
  show({ scene }) {
    createLevel();
    const competition = new Competition({
      type: 'race',
      store: false,
      amount: 4,
      players: players.map((player) => ({ ...player })),
      algo: { start: 0, finish: 0 },
    });
    const column = new TournamentPlayersView(competition);
    scene.addChild(column);
    column.place();
    const gain = () => {
      const rivals = competition.getResults();
      competition.update(Random.choose(rivals)!, Math.max(...rivals.map(({ amount }) => amount)) + 1);
    };
    column.runAction(repeatForever(sequence(delay(1.5), call(gain))));
    const kinds: LevelLook[] = [{}, { isHard: true }, { isTricky: true }, { kind: 'bonus' }];
    const announce = (index: number) => {
      const view = new GameMessageView(createGame(createLevel(kinds[index])));
      scene.addChild(view);
      view.place();
      const next = () => announce((index + 1) % kinds.length);
      view.show(next, `Level ${index + 1}`, 'Get ready', {
        json: index ? undefined : '@gamemessage#json#game_message_victory_json',
      });
    };
    announce(0);
  },
};

/** Congratulates a player on the end of the tutorial. */
export const tutorialFinish: Sheet = {
  folders,
  show() {
    createLevel();
    quarvel.windows.open(TutorialFinishWindow);
  },
};

/** The settings within a level on a phone. */
export const levelSettings: Sheet = {
  folders,
  bundles: ['switch_state_button'],
  show() {
    const level = createLevel();
    levels.currentGame = createGame(level);
    Object.assign(quarvel.config, { isNative: true });
    Object.assign(quarvel.environment, { isInLevel: () => true });
    Object.assign(quarvel.settings, { sound: true, music: true, fpsMode: 1 });
    Object.assign(quarvel, { chat: { isAvailable: () => false } });
    quarvel.windows.open(SettingsWindow);
  },
};

/** Parts of windows that only some games use. */
export const levelParts: Sheet = {
  folders,
  bundles: ['levelwindows', 'victorywindow', 'hero', 'tile_shop'],
  show({ scene }) {
    const level = createLevel();
    const words = ['pineapple', 'stone', 'level', 'island', 'bridge', 'harvest', 'lantern'];
    const column = (nodes: (Node | undefined)[]) => new Layout(nodes, { direction: TOP_TO_BOTTOM, margin: 50 });
    const all = new Layout(
      [
        column([
          new VictoryAnimationComponent(),
          new StarsComponent({ stars: 2 }),
          ScoreComponent({ level, score: 8450, victory: true }),
        ]),
        column([
          new VictoryAnimationComponent({ victory: true }),
          new WordsListComponent({ words, width: 420, height: 330 }),
        ]),
      ],
      { margin: 60 },
    );
    all.setScale(Math.min(1, (scene.width - 40) / all.width));
    all.setPosition(scene.width / 2, scene.height / 2);
    scene.addChild(all);
    scene.addChild(new HeroView({ x: 160, y: 300 }));
    const awning = new RepeatablePattern(scene.width, '@tile_shop#frame#awning_png');
    // Its upper part is for the counters, which are missing here.
    awning.y += 200;
    scene.addChild(awning);
  },
};

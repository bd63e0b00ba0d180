import { noop } from '../../core/noop';
import { isLocalhost } from '../../core/platform/isLocalhost';
import { DataLoader } from '../../data/DataLoader';
import { DataLoaderTypes } from '../../data/DataLoaderTypes';
import type { Comics } from '../../flow/comics/Comics';
import { comicsScene } from '../../flow/comics/lateComicsScene';
import { Metha, type Step } from '../../flow/Metha';
import { Plot } from '../../flow/Plot';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import { BoostersBefore } from '../boosters/BoostersBefore';
import { Episode } from '../episodes/Episode';
import type { Level } from '../episodes/Level';
import type { HoseEpisode } from '../map/HoseEpisode';
import type { HoseEpisodes } from '../map/HoseEpisodes';
import { comicses, getDialogueAfterLevel, heroColors } from './plotStyles';

/**
 * Runs the scenes, comics and dialogues before the first level and between levels. Its methods are steps of a flow that
 * holds the focus.
 */
export class LevelPlot extends Plot {
  constructor() {
    super();
    const { user } = quarvel;
    user.on('incEpisode', () => {
      this.finishedEpisode = user.episode - 1;
    });
  }

  /**
   * The episode that the player has finished and whose end the map hasn't shown. It is stored, so that the next start
   * shows the end if the page was closed after the victory.
   */
  private get finishedEpisode(): number | undefined {
    const finished = DataLoader.load(DataLoaderTypes.FINISHED_EPISODE);
    // The player may have played on another device since then.
    return quarvel.user.episode - 1 === finished ? finished : undefined;
  }
  private set finishedEpisode(episode: number | undefined) {
    if (episode === undefined) DataLoader.remove(DataLoaderTypes.FINISHED_EPISODE);
    else DataLoader.save(DataLoaderTypes.FINISHED_EPISODE, episode);
  }

  override offersBoosters(): boolean {
    return BoostersBefore.isAvailable();
  }

  override getFirstScene(): ReturnType<Plot['getFirstScene']> {
    const isNew = quarvel.user.getProgress() === 0;
    const comics = isNew ? comicses.begin : this.findEpisodeComics();
    if (comics) return { scene: comicsScene, options: [comics] };
    if (isNew && startsWithLevel())
      return { scene: levels.gameScene, options: [undefined, new Episode(0).getLevel(0)] };
    return super.getFirstScene();
  }

  override onStartup(done: () => void): void {
    const { dailyLevel, eventLogger, lives, user } = quarvel;
    if (dailyLevel?.isStartFromPortlet() && !lives?.isEmpty()) {
      eventLogger.logEvent(`daily_level_channel_${dailyLevel.getCurrentEvent()}`);
      dailyLevel.start(done);
    } else if (user.getProgress() === 0) this.onFirstInit(done);
    else quarvel.metha.compound(done, [...this.listEpisodeComics(), (next) => this.showMainScene(next)]);
  }

  /** Takes a new player through the first comics into the first level, or to the first episode's window. */
  private onFirstInit(done: () => void): void {
    const { metha } = quarvel;
    const { begin } = comicses;
    const showMap: Step = (next) => metha.gotoMainScene(next);
    const greet = !begin && hasStartEpisodeWindow() ? [this.startCurrentEpisode] : [];
    const play: Step[] = startsWithLevel() ? [(next) => metha.wantsToPlay(next)] : [showMap, ...greet];
    metha.compound(done, [...(begin ? [showComics(begin)] : []), ...play]);
  }

  private readonly startCurrentEpisode: Step = (next) => this.onStartEpisode(next, getMap().getCurrentEpisode?.());

  // ——— After a level ———

  override GameLeave(done: () => void, { level }: { level: Level }): void {
    const { metha, user } = quarvel;
    // Levels that are played after the last episode have no story.
    const hasStory = !user.isPassedAll() || this.finishedEpisode !== undefined;
    const isNews = hasStory && level.wasCurrent && level.isPassedLevel();
    const dialogue = isNews && getDialogueAfterLevel(level);
    // In a cup, the next round can start in place of this step. The comics wait for the end of the cup.
    const goBack: Step = (next) =>
      metha.compound(next, [...this.listEpisodeComics(), (leave) => this.leaveLevel(leave, level)]);
    metha.compound(done, [
      ...(metha.getMainObject().listReturnSteps?.(level, goBack) ?? [goBack]),
      ...(dialogue ? [metha.showWindow('StoryDialogue', dialogue)] : []),
    ]);
  }

  /** Presents the first heroes of a colour. The game registers the window. */
  onFirstHeroesOpen(done: () => void, { color }: { color: string | number }): void {
    const { metha } = quarvel;
    const comics = comicses[heroColors[color] ?? color];
    const present = metha.showWindow('HeroWindow', { color }, { type: 'unlocked' });
    metha.compound(done, [present, ...(comics ? [showComics(comics)] : [])]);
  }

  private findEpisodeComics(): Comics | undefined {
    const finished = this.finishedEpisode;
    return finished === undefined ? undefined : (comicses[`finishEpisode${finished}`] ?? comicses.finishEpisode);
  }

  private listEpisodeComics(): Step[] {
    const comics = this.findEpisodeComics();
    return comics ? [showComics(comics)] : [];
  }

  /** Opens the scene of a mission that must be shown now, or else the main scene. */
  private leaveLevel(done: () => void, level: Level): void {
    const { missionManager, metha, rewardedAdsManager } = quarvel;
    const mission = missionManager.getMissionWithIntent();
    if (!this.mustChangeEpisode() && mission?.logic?.willUseIntent?.(level)) {
      metha.showWindow(mission.entry.view, mission)(done);
      return;
    }
    if (!isLocalhost()) rewardedAdsManager.showInterstitial();
    this.showMainScene(done);
  }

  /** Opens the main scene. After the last level of an episode, the map shows its end and goes to the next one. */
  override showMainScene(done: () => void): void {
    const { metha } = quarvel;
    const map = getMap();
    const finished = this.finishedEpisode;
    if (finished === undefined || !this.mustChangeEpisode()) {
      this.finishedEpisode = undefined;
      metha.gotoMainScene(done);
      return;
    }
    map.changeEpisodeAnimation = true;
    metha.compound(done, [
      (next) => metha.gotoMainScene(next),
      (next) => this.onFinishEpisode(next, map.episodes?.[finished]),
      (next) => {
        this.finishedEpisode = undefined;
        map.changeEpisodeAnimation = false;
        if (map.gotoNextEpisode) map.gotoNextEpisode(next, true, finished + 1);
        else next();
      },
      this.startCurrentEpisode,
    ]);
  }

  private mustChangeEpisode(): boolean {
    return this.finishedEpisode !== undefined && quarvel.metha.hasLevelMap();
  }

  private onFinishEpisode(done: () => void, episode: HoseEpisode | undefined): void {
    const { metha } = quarvel;
    metha.showControlsWhileFocused('mainTableView');
    if (!episode) done();
    else
      metha.compound(done, [metha.showWindow('FinishEpisodeWindow', { episode }), (next) => episode.animatePass(next)]);
  }

  private onStartEpisode(done: () => void, episode: HoseEpisode | undefined): void {
    const { metha } = quarvel;
    if (!episode) done();
    else if (episode.isComingSoon()) metha.showWindow('FinisherWindow')(done);
    else {
      const greet = hasStartEpisodeWindow() ? [metha.showWindow('StartEpisodeWindow', episode)] : [];
      metha.compound(done, [(next) => episode.animateOpen(next), ...greet]);
    }
  }
}

/** The model of the map. Games without a map have another model, which lacks these members. */
const getMap = () => levels.episodes as Partial<HoseEpisodes>;

const hasStartEpisodeWindow = () => quarvel.metha.hasLevelMap() && Boolean(quarvel.config.greetsEpisodes);

/** True when a new player starts in the first level. The shop for lives needs another scene behind it. */
function startsWithLevel(): boolean {
  const { lives, metha } = quarvel;
  if (!comicses.begin && hasStartEpisodeWindow()) return false;
  const isPlain = [Metha.HOSE, Metha.SIMPLE].includes(metha.getType()) || metha.withSimpleMain();
  return isPlain && !lives?.isEmpty();
}

/** Returns the step that plays a comics in a scene of its own. */
const showComics =
  (comics: Comics): Step =>
  (next) =>
    quarvel.scenes.open(comicsScene.name, [comics, next], noop);

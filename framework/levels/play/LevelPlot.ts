import { noop } from '../../core/noop';
import { isLocalhost } from '../../core/platform/isLocalhost';
import type { Comics } from '../../flow/comics/Comics';
import { comicsScene } from '../../flow/comics/lateComicsScene';
import { Metha, type Step } from '../../flow/Metha';
import { Plot } from '../../flow/Plot';
import { levels } from '../../levelsNamespace';
import { quarvel } from '../../quarvel';
import type { Level } from '../episodes/Level';
import type { HoseEpisode } from '../map/HoseEpisode';
import type { HoseEpisodes } from '../map/HoseEpisodes';
import { comicses, getDialogueAfterLevel } from './plotStyles';

/**
 * Runs the scenes, comics and dialogues before the first level and between levels. Its methods are steps of a flow that
 * holds the focus.
 */
export class LevelPlot extends Plot {
  /** The episode that the player has finished and whose end the map hasn't shown. */
  private finishedEpisode?: number;

  constructor() {
    super();
    const { user } = quarvel;
    user.on('incEpisode', () => {
      this.finishedEpisode = user.episode - 1;
    });
  }

  override getFirstScene(): ReturnType<Plot['getFirstScene']> {
    const { begin } = comicses;
    const isNew = quarvel.user.getProgress() === 0;
    return isNew && begin ? { scene: comicsScene, options: [begin] } : super.getFirstScene();
  }

  override onStartup(done: () => void): void {
    const { dailyLevel, eventLogger, lives, user } = quarvel;
    if (dailyLevel?.isStartFromPortlet() && !lives?.isEmpty()) {
      eventLogger.logEvent(`daily_level_channel_${dailyLevel.getCurrentEvent()}`);
      dailyLevel.start(done);
    } else if (user.getProgress() === 0) this.onFirstInit(done);
    else super.onStartup(done);
  }

  /** Takes a new player through the first comics into the first level, or to the first episode's window. */
  private onFirstInit(done: () => void): void {
    const { metha, lives } = quarvel;
    const { begin } = comicses;
    const story = begin ? [showComics(begin)] : [];
    const startsWithLevel = [Metha.HOSE, Metha.SIMPLE].includes(metha.getType());
    const showMap: Step = (next) => metha.gotoMainScene(next);
    if (!begin && hasStartEpisodeWindow()) metha.compound(done, [showMap, this.startCurrentEpisode]);
    // The shop for lives needs a scene behind it.
    else if (startsWithLevel && !lives?.isEmpty()) metha.compound(done, [...story, (next) => metha.wantsToPlay(next)]);
    else metha.compound(done, [...story, showMap]);
  }

  private readonly startCurrentEpisode: Step = (next) => this.onStartEpisode(next, getMap().getCurrentEpisode?.());

  // ——— After a level ———

  override GameLeave(done: () => void, { level }: { level: Level }): void {
    const { metha, user } = quarvel;
    const finished = this.finishedEpisode;
    const comics = finished !== undefined && (comicses[`finishEpisode${finished}`] ?? comicses.finishEpisode);
    // Levels that are played after the last episode have no story.
    const isNews = level.isCurrentLevel() && level.isPassedLevel() && !(user.isPassedAll() && finished === undefined);
    const dialogue = isNews && getDialogueAfterLevel(level);
    const goBack: Step = (next) => this.leaveLevel(next, level);
    metha.compound(done, [
      ...(comics ? [showComics(comics)] : []),
      ...(metha.getMainObject().listReturnSteps?.(level, goBack) ?? [goBack]),
      ...(dialogue ? [metha.showWindow('StoryDialogue', dialogue)] : []),
    ]);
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

/** Returns the map's model. In games without a map, all its own members are missing. */
const getMap = () => levels.episodes as Partial<HoseEpisodes>;

const hasStartEpisodeWindow = () => quarvel.metha.hasLevelMap() && Boolean(quarvel.config.greetsEpisodes);

/** Returns the step that plays a comics in a scene of its own. */
const showComics =
  (comics: Comics): Step =>
  (next) =>
    quarvel.scenes.open(comicsScene.name, [comics, next], noop);

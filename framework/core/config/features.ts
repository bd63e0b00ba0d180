import { quarvel } from '../../quarvel';
import type { Config } from './Config';
import type { ProjectName } from './projects';

/**
 * Everything in which games of the family differ beside their type and their styles, with the published games that have
 * it. A new game lists its features in its settings.
 */
const games = {
  /** The hero of the level says the words of praise. */
  actorPraise: ['mistharbor'],
  battlePass: ['gumdrift', 'candlewick'],
  bonusWorld: ['whiskertumble', 'lettervane', 'gumdrift', 'candlewick'],
  boostersBefore: ['gumdrift', 'candlewick', 'cardmarrow', 'whiskertumble', 'mistharbor', 'glyphwater'],
  /** The backgrounds of levels, and of bonus rounds, are patterns that repeat. */
  levelPattern: ['spotwhistle', 'laurelrun', 'brothline'],
  bonusPattern: ['brothline', 'laurelrun', 'reedjaw'],
  /** A banner before the victory window. */
  congratulation: ['gumdrift', 'whiskertumble', 'cardmarrow'],
  /** The level of the day, and the window that explains it as a contest. */
  dailyLevel: ['brothline', 'reedjaw', 'laurelrun', 'cardmarrow'],
  dailyContest: ['laurelrun', 'reedjaw', 'cardmarrow'],
  /** The hero asks whether to leave a level. */
  exitHero: ['cardmarrow'],
  /** The exit button is in a panel below the level. */
  exitPanel: ['gumdrift', 'candlewick'],
  /** The figure on the summer path jumps quickly, and ends in the last chest instead of on it. */
  quickFigure: ['gumdrift'],
  /** Lives are called energy in the shop. */
  energyIcon: ['laurelrun'],
  /** A pack can be the player's favourite product, as in all match-3 games. */
  favoritePacks: ['cardmarrow', 'whiskertumble'],
  /** The sale of the player's favourite product has an icon of its own. */
  favoriteIcon: ['cardmarrow', 'whiskertumble'],
  /** The star of a won level flies to the victory window. */
  flyingStar: ['spellbrook'],
  /** Mobage asks for a full registration. */
  fullRegistration: ['gumdrift', 'candlewick', 'cardmarrow', 'reedjaw', 'glyphwater'],
  /** Heroes say the words of praise. */
  heroPraise: ['candlewick', 'glyphwater', 'ashgrove'],
  /** The lantern is still being tried: it comes in debug mode only. */
  lanternTrial: ['mistharbor'],
  /** The lantern hangs on a rope and doesn't tilt. */
  lanternRope: ['candlewick'],
  /** The sale of lives also sells gold. */
  livesSaleWithGold: ['laurelrun'],
  /** Levels have the background of the loading scene. */
  loadingBackground: ['reedjaw'],
  medallion: [
    ...(['gumdrift', 'candlewick', 'brothline', 'reedjaw', 'whiskertumble'] as const),
    ...(['spellbrook', 'cardmarrow', 'trumpetal', 'spotwhistle'] as const),
  ],
  noDailyCup: ['spotwhistle'],
  /** The start window shows no scores of friends. */
  noFriendScores: ['cardmarrow'],
  noGun: ['trumpetal'],
  noMissions: ['trumpetal'],
  /** A card game without packs in its shop. */
  noPacks: ['trumpetal'],
  noPlusButtons: ['gumdrift'],
  noStartWindow: ['spotwhistle'],
  /** The login asks for the player's name, not for friends. */
  onlyName: ['lettervane', 'trumpetal', 'quillmoor', 'ashgrove', 'hollowmere'],
  /** On the map of buildings, the play button is small, or doesn't announce hard levels. */
  smallPlayButton: ['brothline'],
  plainPlayButton: ['candlewick'],
  /** The game of buildings has a plain main scene, on some platforms. */
  simpleMain: ['brothline'],
  /** The banner after a victory leaves through the upper edge. */
  risingBanner: ['gumdrift'],
  /** Captions above the buttons of the settings. */
  settingCaptions: ['cardmarrow'],
  /** The empty heart breaks once, then rests. */
  restingHeart: ['spotwhistle', 'cardmarrow'],
  /** A turned page of the map stops a sixth of a page early. */
  shiftedPages: ['gumdrift'],
  /** Shop tiles show the first reward in a row of its own, not only in small packs. */
  separateReward: ['cardmarrow', 'whiskertumble'],
  /** The player chooses the background of the levels. */
  simpleBackground: ['lettervane', 'trumpetal', 'quillmoor', 'ashgrove'],
  slotMachine: ['whiskertumble', 'lettervane'],
  stickersCollection: ['brothline', 'reedjaw', 'spellbrook'],
  treasureSearch: [
    ...(['gumdrift', 'candlewick', 'laurelrun', 'cardmarrow'] as const),
    ...(['spotwhistle', 'whiskertumble', 'lettervane'] as const),
  ],
  /** The end of a treasure search is logged. */
  treasureReport: ['laurelrun', 'cardmarrow'],
  /** A won level shows the shovel for the treasure search beside the rewards. */
  victoryShovel: ['laurelrun'],
  /** The hero cheers beside the banner after a victory. */
  victoryHero: ['cardmarrow'],
  victoryTitle: ['cardmarrow'],
  wardrobe: ['brothline', 'reedjaw', 'whiskertumble'],
  weeklyCup: ['laurelrun', 'spotwhistle'],
  /** The shop has packs with the boosters of word games. */
  wordBoosters: ['whiskertumble', 'lettervane'],
} satisfies Record<string, readonly ProjectName[]>;

export type Feature = keyof typeof games;

/** True when the game has the feature by its own settings, or by the table above. */
export const gameHas = (feature: Feature, game: Pick<Config, 'name' | 'features'> = quarvel.config): boolean =>
  Boolean(game.features?.includes(feature)) || (games[feature] as readonly string[]).includes(game.name);

import { buttons } from './buttons';
import { effects } from './effects';
import { boostersSale, favoriteSale, piggyBankRules, tournament, tournamentRules } from './events';
import { boosterFlights, comboBar, comboBorder, exclamations } from './inLevel';
import {
  bonusVictory,
  cupVictory,
  highScores,
  homeVictory,
  levelParts,
  levelSettings,
  levelTournament,
  roundVictory,
  tutorialFinish,
} from './levelParts';
import { cells, wordBoard } from './onBoard';
import type { Sheet } from './Sheet';
import { bubbles, story } from './speech';
import { subscriptionPrizes } from './subscriptionPrizes';
import { texts } from './texts';
import { widgets } from './widgets';
import { bareWindow, listWindow, smallWindow } from './windows';

export const sheets: Record<string, Sheet> = {
  buttons,
  effects,
  texts,
  widgets,
  bubbles,
  story,
  listWindow,
  smallWindow,
  bareWindow,
  boostersSale,
  favoriteSale,
  subscriptionPrizes,
  tournament,
  tournamentRules,
  piggyBankRules,
  exclamations,
  highScores,
  roundVictory,
  cupVictory,
  bonusVictory,
  homeVictory,
  levelTournament,
  levelParts,
  comboBar,
  comboBorder,
  boosterFlights,
  cells,
  wordBoard,
  levelSettings,
  tutorialFinish,
};

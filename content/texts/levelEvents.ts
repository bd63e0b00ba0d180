import type { Texts } from './Texts';

/** English texts of the daily cup and the mini-games in games with levels. */
export const levelEventTexts: Texts = {
  Next: 'Next',
  ResultTooltip: 'Tournament items collected',
  InternetConnectionError: 'Internet connection error',

  'DailyCup.title': 'Daily cup!',
  'DailyCup.finished': 'Daily cup is finished',
  'DailyCup.reward': 'Your prize:',
  'DailyCup.force': 'Partake in the daily cup every hour to get prizes!',
  'WeeklyCupTable.title': 'Weekly cup',
  'DailyCupLeadersWindow.Title': 'The best of the best!',
  'DailyCupRulesWindow.Title': 'How does it work?',
  'DailyCupRulesWindow.text1': 'Become a champion!',
  'DailyCupRulesWindow.text2':
    "The cup starts every hour. All players are given the same level even if they haven't reached it yet.",
  'DailyCupRulesWindow.text3': 'Beat levels',
  'DailyCupRulesWindow.text4': 'Collect stars',
};

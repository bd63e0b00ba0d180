import type { Texts } from './Texts';

const bonusWorld = (season: string, force: string): Texts => ({
  [`${season}.BonusWorld.Force`]: force,
  [`${season}.BonusWorld.RewardTooltip`]: 'Pass the levels to open this chest!',
  [`${season}.BonusWorldFinishWindow.Title`]: 'That was fun!',
  [`${season}.BonusWorldFinishWindow.Text`]: 'This island sinks back into the sea. See you next year!',
});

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

  'BonusRound.ClosedText': 'Bonus game is not available!',
  'IconLocked.TipTimer': 'Available soon!',
  BonusWorldPassedLevelTooltip: 'This level is completed',
  BonusWorldNotPassedLevelTooltip: 'You have not reached this level yet',
  ...bonusWorld('Valentines', 'Valentine’s Day has its own island! Win levels and open the chests!'),
  ...bonusWorld('Easter', 'An Easter island has appeared! Win levels and open the chests!'),
  ...bonusWorld('Summer', 'A summer island has appeared! Win levels and open the chests!'),

  'BattlePassWindow.title': 'Season of stars',
  'BattlePassWindow.description': 'Win levels to collect stars and get prizes!',
  'BattlePassRulesWindow.Title': 'Season of stars',
  'BattlePassRulesWindow.text1': 'The golden ticket unlocks more prizes!',
  'BattlePassRulesWindow.text2': 'Win new levels to collect stars. Each completed stage brings a prize.',
  'BattlePassRulesWindow.text3': 'Beat levels',
  'BattlePassRulesWindow.text4': 'Collect stars',

  'SlotMachine.IconForce': 'Try your luck with slot machine!',
  'SlotMachine.Force': 'Press the button to play!',
  'SlotMachine.Finished': 'This event is over!',
  'SlotMachine.Refund': 'The event is over. Your remaining tickets were paid back.',
  'SlotMachine.NoTickets': 'Complete levels to earn tickets!',
  'SlotMachineRulesWindow.Title': 'How does it work?',
  'SlotMachineRulesWindow.text1': 'Win prizes',
  'SlotMachineRulesWindow.text2': 'Beat levels to collect tickets and use them to play the slot machine!',
  'SlotMachineRulesWindow.text3': 'Collect tickets',
  'SlotMachineRulesWindow.text4': 'Spin the machine',
};

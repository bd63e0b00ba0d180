import type { Texts } from './Texts';

/** English texts of the collections, the lantern and the wardrobe in games with levels. */
export const levelSeasonTexts: Texts = {
  'TreasureSearchWindow.Title': 'Green Fingers!',
  'TreasureSearchWindow.text':
    'Four flowers are asleep somewhere in this meadow. Help them grow before the time is over, and a reward is yours!',
  'TreasureSearchWindow.Currency.Title': 'No watering cans left',
  'TreasureSearchWindow.Currency.Text':
    'You have no watering cans to water the plants. Complete regular levels to get them!',
  'TreasureSearchWindow.Help.Title': 'How does it work?',
  'TreasureSearchWindow.Help.text1': 'Four flowers win the prize!',
  'TreasureSearchWindow.Help.text2':
    'Complete new levels to get tools. Each of them opens one place in the meadow. Where will the flowers be?',
  'TreasureSearchWindow.Help.text3': 'Pick a place',
  'TreasureSearchWindow.Help.text4': 'Grow a flower',
  'TreasureSearch.prizeTooltip': 'Prize',
  'BoostersSaleWindow.badge.text': 'sale',
  ShovelsTooltip: 'Collect watering cans by completing levels',

  'StickersCollectionWindow.Title': 'Sticker Book',
  'StickersCollectionWindow.text': 'Every new level that you complete brings a sticker. Fill the book and win a prize!',
  'StickersCollectionWindow.prizeTooltip': 'Prize',
  'MissionRulesWindow.StickersCollection.Title': 'How does it work?',
  'MissionRulesWindow.StickersCollection.text1': 'A full book wins the prize!',
  'MissionRulesWindow.StickersCollection.text2':
    'Complete new levels to get stickers. They wait for you here: open the book to put them in.',
  'MissionRulesWindow.StickersCollection.text3': 'Complete levels',
  'MissionRulesWindow.StickersCollection.text4': 'Fill the book',
  'MissionRulesWindow.StickersCollection.leftToPrize': 'Stickers till prize:',

  'LanternWindow.Title': 'Magic Lantern',
  'LanternWindow.text':
    'Complete levels without losing, and the lantern shines brighter. The brighter it shines, the more bonuses you get at the start of the next level!',

  WardrobeDescText: 'Complete levels to get new clothes. Some of them come with a gift!',
  WardrobeFullText: 'All twelve pieces are yours. The wardrobe is complete!',
  WardrobeRulesText:
    'A new wardrobe is waiting! Complete levels to get all twelve pieces, one after the other, and look out for the gifts.',
  WardrobeCompleteText: 'Item collected',
  WardrobeCurrentText: 'Passed levels:',
  WardrobeBuyText: 'buy it now',
  WardrobeStageTaskText: 'Pass %{amount} levels',
  WardrobeRecieveText: 'You received a new piece of clothes:',
  WardrobePrizeRewardTitle: 'A gift for you!',

  'WardrobeDialogue.stage0.text0': 'New boots! Now no path is too long.',
  'WardrobeDialogue.stage1.text0': 'A warm scarf. The wind may come!',
  'WardrobeDialogue.stage2.text0': 'With these glasses I see every stone.',
  'WardrobeDialogue.stage3.text0': 'A medal? I will wear it with pride!',
  'WardrobeDialogue.stage4.text0': 'Gloves that fit. What a find!',
  'WardrobeDialogue.stage5.text0': 'A backpack for all my treasures.',
  'WardrobeDialogue.stage6.text0': 'What a pretty rosette!',
  'WardrobeDialogue.stage7.text0': 'An umbrella! Let it rain.',
  'WardrobeDialogue.stage8.text0': "A flower suits everybody, don't you think?",
  'WardrobeDialogue.stage9.text0': 'A bag for the small things.',
  'WardrobeDialogue.stage10.text0': 'A top hat! I feel so tall.',
  'WardrobeDialogue.stage11.text0': 'A cape! The wardrobe is complete. Thank you!',
};

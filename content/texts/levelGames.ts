import type { Texts } from './Texts';

const titles = (prefix: string, texts: Record<string, string>): Texts =>
  Object.fromEntries(Object.entries(texts).map(([key, text]) => [`${prefix}${key}`, text]));

const rules = (name: string, title: string, goal: string): Texts =>
  titles(`MissionRulesWindow.${name}.`, {
    Title: title,
    text1: 'The best five win prizes!',
    text2: 'Play levels and overtake the other players before the time is over!',
    text3: goal,
    text4: 'Climb the table',
  });

/**
 * English texts of the missions and daily tasks of games with levels. Such a game packs them with its own languages; the
 * island's players don't load them.
 */
export const levelGameTexts: Texts = {
  'LanternWindow.force': 'Win levels in a row and start the next ones with a bonus!',
  'SlotMachine.IconForce': 'Spin the reels and win prizes!',
  WatchAd: 'Watch Ad',
  'Shop.AddMoves.BoughtMessage': 'You bought extra moves!',
  ...titles('BoostersSaleWindow.', {
    title: 'SALE',
    textTop: 'Limited Time Offer!',
    'textMiddle.12': 'HUGE',
    'textRight.12': 'discount!',
    'textLeft.13': 'Boosters with',
    'textMiddle.13': 'HUGE',
    'textRight.13': 'discount!',
    'textLeft.14': 'Coins with',
    'textMiddle.14': 'HUGE',
    'textRight.14': 'discount!',
    oldPrice: 'old price ',
    progressBarText: 'Purchases till prize:',
    descriptionText: 'Purchase %{purchasesCount} products on sale to get a bonus!',
  }),
  ...titles('FavoriteSaleWindow.', {
    title: 'Limited time offer!',
    badge1: 'Free',
    badge2: 'Bonus',
    Expires: 'Expires in:',
    lastChance: 'Last chance!',
    text: 'Best time to make a purchase and get a huge bonus!',
  }),
  ...titles('Missions.', {
    'MagicTournament.Title': 'Clovers Tournament',
    'RoseTournament.Title': 'Diamond Rush',
    'TulpanTournament.Title': 'Snacks Boom',
    'LetterTournament.Title': 'Candy Catcher',
  }),

  ...rules('MagicTournament', 'Clovers Tournament', 'Collect clovers'),
  ...rules('RoseTournament', 'Diamond Rush', 'Collect diamonds'),
  ...rules('TulpanTournament', 'Snacks Boom', 'Collect snacks'),
  ...rules('LetterTournament', 'How does it work?', 'Collect candies'),

  ...titles('DailyTask.', {
    '0.Title': 'Login with the %{facebook}',
    '1.Title': 'Like the Game Page',
    '2.Title': 'Share',
    '3.Title': 'Invite Friends',
    '4.Title': 'Pass a Level',
    '5.Title': 'Collect Stars',
    '6.Title': 'Send help to Friend',
    '7.Title': 'Watch Ads',
    '8.Title': 'Use the Rainbow Cake',
    '9.Title': 'Use the %{booster}',
    '10.Title': 'Collect %{color} Elements',
    '11.Title': 'Pass levels in a row',
    '12.Title': 'Become a Level Champion among friends',
    '13.Title': 'Spend gold',
    '14.Title': 'Collect %{elements}',
    '15.Title': 'Guess the extra words',
    '16.Title': "Guess words with a letter '%{letter}'",
    '17.Title': 'Use Hints',
    '18.Title': 'Take first place in the tournament',
    '19.Title': 'Complete the episode',
    '20.Title': 'Get Gift Box',
    '22.Title': 'Beat friend',
    '24.Title': 'Activate %{heroes}',
    '25.Title': 'Collect %{cards}',
    '26.Title': 'Collect %{cards}',
    '27.Title': 'Collect jokers in combos',
  }),
  ...titles('ColorCell.', {
    'a.Title': 'Blue',
    'b.Title': 'Green',
    'c.Title': 'Purple',
    'd.Title': 'Red',
    'e.Title': 'Yellow',
    'w.Title': 'White',
  }),
  ...titles('DailyTask.24.', {
    a: 'Blue Heroes',
    b: 'Green Heroes',
    c: 'Purple Heroes',
    d: 'Red Heroes',
    e: 'Yellow Heroes',
    w: 'White Heroes',
  }),
  ...titles('DailyTask.25.', { 9: 'nines', 10: 'tens', jack: 'jacks', queen: 'queens', king: 'kings' }),
  ...titles('DailyTask.26.', { clubs: 'clubs', diamonds: 'diamonds', hearts: 'hearts', spades: 'spades' }),
  ...titles('DailyTask.14.Element.', {
    cell_fish: 'Soda Cups',
    flower_cell: 'Chocolate',
    nut_cell_0: 'Burgers',
    '!': 'Butterflies',
    mouse_cell: 'Mice',
    '@': 'Honey',
    dragon_cell: 'packed Lollipops',
    cookie_man: 'Cookie-Men',
    cake_cell: 'pieces of Cake',
    muffin_goal_cell: 'Muffins',
    waffle: 'Waffles',
    lollipop: 'Lollipops',
    color_cookie_man: 'Colored Cookie-Men',
    truffle: 'Lilies',
    dog_cell: 'Dogs',
  }),
};

import type { Texts } from './Texts';

/** Products of the shop's tiles and of sales, by key. */
const tiles = {
  sweetPack: 'Sweet pack',
  jamPack: 'Jam pack',
  tastyPack: 'Tasty pack',
  honeyPack: 'Honey pack',
  epicPack: 'Epic pack',
  cellPack05: '5 hammers',
  cellPack10: '10 hammers',
  linePack074: '5 rockets',
  linePack15: '10 rockets',
  colorPack10: '5 palettes',
  colorPack20: '10 palettes',
  highlightPack1: '10 flashlights',
  eyePack2: '10 eyes',
  hintBoosterBeforePack3: '10 hints',
  lives074: '50 lives',
  lives3: '100 lives',
  exp1: '25 stars',
  exp4: '50 stars',
  gold1: '1,000 rubies',
  gold4: '5,000 rubies',
};

/** Products that are sold outside the shop and the sales. */
const others = {
  BuyExp10: '10 stars',
  BuyExp150: '150 stars',
  AddMoves: 'More moves',
  AddMoves1: '5 moves',
  AddMoves2: '10 moves',
  AddMoves3: '15 moves',
  AddMoves5: '15 moves with a bonus',
  PiggyBank1: 'Piggy bank',
  PiggyBank2: 'Big piggy bank',
  PiggyBank3: 'Huge piggy bank',
  PiggyBank4: 'Giant piggy bank',
};

const collect = (products: Record<string, string>, describe: (key: string, title: string) => Texts): Texts =>
  Object.assign({}, ...Object.entries(products).map(([key, title]) => describe(key, title)));

/** English texts of products that only games with levels sell. */
export const levelProductTexts: Texts = {
  ...collect(tiles, (key, title) => ({
    [`TileShop.${key}.Title`]: title,
    [`TileShop.${key}.Description`]: `${title}!`,
    [`Shop.${key}.boughtMessage`]: `You bought: ${title}!`,
  })),
  ...collect(others, (key, title) => ({
    [`Shop.${key}.Title`]: title,
    [`Shop.${key}.Description`]: `${title}!`,
  })),
  'Shop.BuyExp10.BoughtMessage': 'You bought 10 stars!',
  'Shop.BuyExp150.BoughtMessage': 'You bought 150 stars!',
  'Shop.AddMoves.BoughtMessage': 'You bought extra moves!',
  'LivesShopWindow.products.refillLives': '5 Lives',
  'LivesShopWindow.products.askLives': 'Ask players for lives',
  'UnlimitedLives.Title': 'Unlimited lives',
  'UnlimitedLives.Description': 'For 3 days!',
  'TileShop.unlimitedLives05.Description': 'For 3 days!',
  'TileShop.unlimitedLives2.Description': 'For 5 days!',
  UnlimitedLivesBought: 'Your lives are unlimited now!',
  'TempGoodsFinishWindow.unlimitedLivesText': 'The time of Unlimited Lives is over! Extend it for another 3 days now!',
  'Shop.SubsWeek.Description': 'Presents every day!',
  'Shop.SubsWeek.ThreeDays.Description': 'Presents every day!',
  'Shop.SubsMonth.Description': 'Presents every day!',
  'SubscriptionWindow.RewardIsReadyText':
    'Your patience is about to be rewarded! Take your daily bonus into the next levels!',
  'SubscriptionWindow.weekButtonTitle': 'Weekly Premium',
  'SubscriptionWindow.monthButtonTitle': 'Monthly Premium',
  'SubscriptionWindow.AnimationMainText': 'EVERY DAY YOU WILL GET:',
  'SubscriptionWindow.AnimationLeftText': '%{amount} random boosters',
  'SubscriptionWindow.AnimationLeftMiddleText': '%{amount} rubies',
  'SubscriptionWindow.AnimationRightText': '%{amount} candy',
  'SubscriptionWindow.UnlimitedLivesTwoHourText': '%{amount} of unlimited lives',
};

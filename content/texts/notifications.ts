/** Notifications on phones while the game is closed. Each reminder has variants, one of which is drawn. */
const reminders: Record<string, string[]> = {
  Energy: ['Your energy is back. The island has noticed!', 'Full of energy and nobody to spend it? Come back!'],
  LetsPlay: [
    'The helmets are asking for you. Quietly, but they are.',
    "A pineapple fell on the builder. He says it's your turn.",
  ],
  MiniGame: ['A little game with a big prize is waiting.'],
  FreeChest: ['A free chest has washed ashore. Finders keepers!', 'The market has something for you, for nothing.'],
  EnergyLottery: ['New crates, new luck: the energy lottery is open.'],
  FruitRipe: ['The fruit is ripe. The birds have noticed too!', 'Harvest time! The pineapples can hardly wait.'],
  CastlePrize: ['Your castle has prepared a royal gift.'],
  OrderReady: ['The tavern calls: your order is ready!', 'Dinner is served and the recruit is getting hungry.'],
  TreeChopped: ['Timber! The job is done, come and collect.'],
  BuildingBuilt: ['The last nail is in. Come and see your new building!'],
  MagicPlantReady: ['The magic plant is in full bloom.'],
  MineSweeperReady: ["The dragon is asleep. It's time to dig!"],
};

/**
 * Puts the prefix in front of each name, so Energy becomes LocalPushes.Energy. The lists of
 * variants are passed on as the same arrays, so a change to one shows in both objects. Where
 * listTranslationFaults compares such a text, the translation must be a list as well. It may have
 * another number of variants, as long as all of them together use the same placeholders.
 */
export const notificationTexts: Record<string, string[]> = Object.fromEntries(
  Object.entries(reminders).map(([name, texts]) => [`LocalPushes.${name}`, texts]),
);

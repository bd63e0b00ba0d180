import { levelGameTexts } from '../../content/texts/levelGames';
import { PiggyBankRulesWindow } from '../../framework/ads/windows/PiggyBankRulesWindow';
import { Messages } from '../../framework/core/Messages';
import { ONE_DAY } from '../../framework/core/time/durations';
import { missionTypes } from '../../framework/data/missionTypes';
import type { Reward } from '../../framework/data/rewards/Reward';
import { Table } from '../../framework/missions/competition/Table';
import type { Mission } from '../../framework/missions/Mission';
import { BoostersSale } from '../../framework/missions/sales/BoostersSale';
import { Favorite } from '../../framework/missions/sales/Favorite';
import { BoostersSaleWindow } from '../../framework/missions/windows/BoostersSaleWindow';
import { FavoriteSaleWindow } from '../../framework/missions/windows/FavoriteSaleWindow';
import { MissionRulesWindow } from '../../framework/missions/windows/MissionRulesWindow';
import { MissionWindow } from '../../framework/missions/windows/MissionWindow';
import { quarvel } from '../../framework/quarvel';
import { createCatalogue } from '../../framework/store/catalogue/createCatalogue';
import { MoneyProducts } from '../../framework/store/MoneyProducts';
import type { Sheet } from './Sheet';

/** Stands in for the services of a level game that sells products. */
function prepare(): void {
  const calcLoadedPrice = (price: number) => `$ ${price}`;
  Object.assign(MoneyProducts, createCatalogue({ type: 'board', name: 'spellbrook', source: 'facebook' }));
  Object.assign(quarvel, {
    payments: { calcLoadedPrice, getPrice: ({ price }: { price: number }) => calcLoadedPrice(price) },
    paymentsHistory: { classify: () => 0, calcFavoriteProduct: () => 'gold1800' },
    flags: {},
    friends: { getPlayer: () => ({ name: 'You' }) },
    missionManager: { table: new Table() },
    eventManager: { isActive: () => false },
    user: { id: 'me', prepareRewardByRich: (reward: Reward) => reward },
  });
  // biome-ignore lint/complexity/useLiteralKeys: the dictionary is private
  Messages.setDictionary({ ...Messages['dictionary'], ...levelGameTexts });
}

function createMission(type: number, entry: object): Mission {
  prepare();
  const results = ['Ann', 'Ben', 'me', 'Cem', 'Dora', 'Eve', 'Finn'].map((id, index) => ({
    id,
    name: id,
    amount: 90 - 11 * index,
    player: id === 'me',
  }));
  return {
    type,
    entry,
    result: 2,
    details: {},
    isRunning: () => true,
    getTimeLeft: () => 2 * ONE_DAY,
    getIcon: () => (entry as { icon?: string }).icon,
    getPrize: () => undefined,
    getResults: () => results,
  } as unknown as Mission;
}

const coins = ['gold500sale', 'gold1800sale'];

/** The example game has the art of the sales. */
const folders = ['games/stones/packed/'];

export const boostersSale: Sheet = {
  folders,
  bundles: ['reward_icons', 'tile_shop', 'boosters_sale'],
  show: () => {
    const entry = { productsCheap: coins, prize: { gold: 500 } };
    const mission = createMission(missionTypes.TYPE_COINS_SALE, entry);
    Object.assign(mission, { logic: new BoostersSale(mission) });
    quarvel.windows.open(BoostersSaleWindow, mission);
  },
};

export const favoriteSale: Sheet = {
  folders,
  bundles: ['reward_icons', 'tile_shop', 'favorite_sale'],
  show: () => {
    const mission = createMission(missionTypes.TYPE_FAVORITE_SALE, {});
    quarvel.config.type = 'board';
    Object.assign(mission, { logic: new Favorite(mission) });
    quarvel.windows.open(FavoriteSaleWindow, mission);
  },
};

export const tournamentRules: Sheet = {
  show: () => {
    const entry = { name: 'LetterTournament' };
    quarvel.windows.open(MissionRulesWindow, createMission(missionTypes.TYPE_LETTER, entry));
  },
};

export const piggyBankRules: Sheet = {
  bundles: ['piggybank_window'],
  show: () => void quarvel.windows.open(PiggyBankRulesWindow),
};

export const tournament: Sheet = {
  bundles: ['reward_icons'],
  show: () => {
    quarvel.config.type = 'board';
    const entry = { name: 'LetterTournament', icon: '@reward_icons#frame#reward_energy_png' };
    quarvel.windows.open(MissionWindow, createMission(missionTypes.TYPE_LETTER, entry));
  },
};

import type { Board } from '../Board';
import { SpecialOffer } from '../components/SpecialOffer';

/** Replaces the hero's remaining items with coins: on the map, among prizes and in offers. */
export function replaceHeroItems(game: Board, code: string): void {
  for (const unit of game.map.listAvailableUnits()) {
    if (unit.code === 'specialoffer' && unit.findComponent(SpecialOffer)?.prize.code === code) {
      unit.remove();
    } else if (unit.code === code && !unit.isLast()) {
      game.replace(unit, game.getHeroItemReplacer(unit));
    } else if (Array.isArray(unit.prizes) && unit.prizes.some((prize) => prize.code === code)) {
      unit.setPrizes(
        unit.prizes.filter((prize) => prize.code !== code),
        unit.prizesExp,
      );
      if (unit.prizes.length > 0) unit.keepPrizes();
      else unit.takePrizes();
    }
  }
}

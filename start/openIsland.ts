import { getGame } from '../merge/model/Game';

/** For developers: lifts all fog at once, without a battle and without a reward. */
export function openIsland(): void {
  const { fogs } = getGame();
  for (const [id, block] of Object.entries(fogs.blocks)) {
    block.onOpen();
    for (const tile of block.tiles) tile.open();
    delete fogs.blocks[id];
  }
}

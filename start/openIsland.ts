import { getGame } from '../merge/model/Game';

/** For the console: opens all fog at once, without battles and rewards. */
export function openIsland(): void {
  const { fogs } = getGame();
  for (const [id, block] of Object.entries(fogs.blocks)) {
    block.onOpen();
    for (const tile of block.tiles) tile.open();
    delete fogs.blocks[id];
  }
}

import { expect, test, vi } from 'vitest';
import { director } from '../../../engine';
import { finger, play } from '../../../engine/testing/startEngine';
import { quarvel } from '../../../framework/quarvel';
import { startToolkit } from '../../../framework/ui/testing/startToolkit';
import { WideMode } from '../../../framework/ui/WideMode';
import { UnitsLibrary } from '../../economy/library/UnitsLibrary';
import { Game } from '../../model/Game';
import type { Merge } from '../../model/Merge';
import { dressGame } from '../../styles/dressGame';
import { HeroIcon } from './HeroIcon';
import { UnitLibraryIcon } from './UnitLibraryIcon';
import { UnitsLibraryWindow } from './UnitsLibraryWindow';
import { UnitsTab } from './UnitsTab';

const addCoins = vi.fn();

async function openLibrary(wanted?: { code: string; stage: number }): Promise<UnitsLibraryWindow> {
  director.pause();
  await startToolkit({ width: 1334, height: 750, bundles: ['game'], dress: dressGame });
  const heroes = ['dwarf', 'king'];
  Object.assign(quarvel, { sideBar: { resetByClassName: vi.fn() } });
  Game.currentGame = {
    addCoins,
    storeSave: vi.fn(),
    orders: { getMaker: (code: string) => heroes.includes(code) },
  } as unknown as Merge;
  const unitsLibrary = new UnitsLibrary({ opened: { dwarf: 3, wood: 15, wheat: 3 }, fresh: { wheat: 2 } });
  Object.assign(Game.currentGame, { unitsLibrary });
  const window = quarvel.windows.open(UnitsLibraryWindow, wanted);
  play(2);
  return window;
}

function findAll<T>(window: UnitsLibraryWindow, Kind: abstract new (...args: never[]) => T): T[] {
  const found: T[] = [];
  window.runForAllChildren((node) => {
    if (node instanceof Kind) found.push(node);
  });
  return found;
}

test('opens at a newly discovered unit, and tapping it pays once', async () => {
  const window = await openLibrary();
  const icon = findAll(window, UnitLibraryIcon).find(({ unit }) => unit.code === 'wheat' && unit.stage === 1)!;
  const { x, y } = icon.parent!.convertToWorldSpace(icon.getPosition());
  for (let tap = 0; tap < 2; tap++) {
    finger('down', x, y);
    finger('up', x, y);
    play(1);
  }
  expect(addCoins.mock.calls.map(([amount]) => amount)).toEqual([4]);
});

test('shows discovered heroes and the next one, and hides the names of the others', async () => {
  const window = await openLibrary({ code: 'king', stage: 3 });
  const heroes = findAll(window, HeroIcon).map(({ code }) => code);
  expect(heroes).toEqual(['dwarf', 'king', 'bear', ...Array(5).fill(undefined)]);
  expect(findAll(window, UnitLibraryIcon).map(({ unit }) => unit.code)).toEqual(Array(4).fill('king'));
});

test('turning the device keeps the unit in view and changes the layout', async () => {
  const wanted = { code: 'strawberry', stage: 1 };
  const window = await openLibrary(wanted);
  quarvel.wideMode.mode = WideMode.VERTICAL;
  quarvel.eventBus.trigger('changeSceneSize');
  const turned = quarvel.windows.currentWindow() as UnitsLibraryWindow;
  expect([window.closed, turned === window, quarvel.windows.list.length]).toEqual([true, false, 1]);
  play(2);
  expect(findAll(turned, UnitsTab)[0]!.getShownUnit()).toEqual(wanted);
});

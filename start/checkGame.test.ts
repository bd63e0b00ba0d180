import { expect, test } from 'vitest';
import { createConfig } from '../framework/core/config/createConfig';
import { projects } from '../framework/core/config/projects';
import { makeServices } from '../framework/data/testing/makeServices';
import type { GameModule } from '../framework/flow/GameModule';
import { Metha } from '../framework/flow/Metha';
import { quarvel } from '../framework/quarvel';
import { checkGame } from './checkGame';

test('the error of an incomplete game with levels names all missing parts', () => {
  makeServices();
  quarvel.metha = new Metha();
  const game = { mainScene: {}, dress: () => {} } as GameModule;
  quarvel.config = createConfig({ projectName: 'hollowmere', version: '1' });
  expect(() => checkGame(game)).not.toThrow();
  projects.berries = { basic: { metha: 'hose' } };
  quarvel.config = createConfig({ projectName: 'berries', version: '1' }, 'match3');
  expect(() => checkGame(game)).toThrow(
    /"berries" lacks .*levelGame.*createGame.*levelScene.*"episode_0".*dressLevelGame/,
  );
});

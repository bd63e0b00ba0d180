import { expect, test, vi } from 'vitest';
import { createConfig } from '../../../core/config/createConfig';
import { makeServices } from '../../../data/testing/makeServices';
import { Metha } from '../../../flow/Metha';
import { quarvel } from '../../../quarvel';
import { registerBuildingScenes } from './registerBuildingScenes';

test.each([
  ['gumdrift', 'EpisodesScene'],
  ['candlewick', 'MethaScene'],
  ['brothline', 'MethaSimpleMainScene'],
])("the main scene of %s on a developer's machine is %s", (projectName, scene) => {
  makeServices();
  quarvel.config = createConfig({ projectName, version: '1' }, 'match3');
  quarvel.metha = Object.assign(new Metha(), { mainScene: { name: 'EpisodesScene' } });
  Object.assign(quarvel.scenes, { register: vi.fn() });
  registerBuildingScenes();
  expect(quarvel.metha.getMainScene().name).toBe(scene);
});

/*
 * Checks which records the services leave in the storage. `start` creates them on top of the given
 * texts, processes the save queue and returns the storage's texts, so that the result of one start
 * can be fed into the next.
 */
import { expect, test } from 'vitest';
import { BountyManager } from '../framework/ads/BountyManager';
import { PiggyBank } from '../framework/ads/PiggyBank';
import { DataLoader } from '../framework/data/DataLoader';
import { FakeStorage } from '../framework/data/testing/FakeStorage';
import { makeServices } from '../framework/data/testing/makeServices';
import { PeriodicBonus } from '../framework/minigames/PeriodicBonus';
import { Promotion } from '../framework/store/Promotion';

const services = [PiggyBank, BountyManager, PeriodicBonus, Promotion];

test('stand-in services keep the stored records of the full services', () => {
  const start = (texts: Record<string, string> = {}) => {
    const storage = new FakeStorage(texts);
    makeServices(storage);
    for (const Service of services) new Service();
    DataLoader.processSaveQueue();
    return storage.texts;
  };
  const first = start();
  // Must equal the time that the services have stored, since the records are compared as exact
  // text.
  const when = Date.now();
  expect(first).toMatchObject({
    hollowmere_nosocial_piggy_bank: JSON.stringify({ active: true, level: 0, amount: 500, when }),
    hollowmere_nosocial_bounty: JSON.stringify({ when: -1, prizes: [] }),
    hollowmere_nosocial_periodicBonus: JSON.stringify({ nextTime: when }),
    hollowmere_nosocial_promotion: JSON.stringify({ processed: [] }),
  });
  // A service that wrote its default on start would replace this entry with an empty list.
  const old = { ...first, hollowmere_nosocial_promotion: JSON.stringify({ processed: ['other'] }) };
  expect(start(old)).toMatchObject({ hollowmere_nosocial_promotion: old.hollowmere_nosocial_promotion });
});

import { Dice } from '../../core/testing/Dice';
import { nameStorageKeys } from '../DataLoaderTypes';
import { StoredTexts } from '../StoredTexts';
import { FakeStorage } from './FakeStorage';

const PREFIX = 'game';
const KEYS = Array.from({ length: 9 }, (_, index) => `${PREFIX}_${index}`);

/**
 * Saves random records to a storage that is often full or nearly full. After each single write, opens the storage as
 * the next start would: it must hold a state that was saved completely.
 */
export function breakSaves(seed: number, saves: number): { contents: number; refusals: number; faults: string[] } {
  nameStorageKeys(PREFIX);
  const random = new Dice(seed);
  const storage = new FakeStorage();
  let texts = open(storage);
  let [contents, refusals] = [0, 0];
  const faults: string[] = [];
  let stored = describe(texts);
  for (let save = 0; save < saves; save++) {
    storage.takes = chooseTrouble(storage, random);
    for (const key of random.shuffle(KEYS).slice(0, random.random(1, KEYS.length)))
      texts.write(key, random.random(4) ? `${save}${'.'.repeat(random.random(20))}` : null);
    const allowed = [stored, describe(texts)];
    let last = stored;
    storage.onChange = () => {
      contents++;
      last = describe(open(new FakeStorage(storage.texts)));
      if (!allowed.includes(last))
        faults.push(`seed ${seed}, save ${save}: found ${last}, expected one of ${allowed.join(', ')}`);
    };
    texts.store();
    storage.onChange = () => {};
    if (texts.refused) refusals++;
    // A save without changes may be refused or not.
    if (texts.refused !== (last !== allowed[1]) && stored !== allowed[1])
      faults.push(`seed ${seed}, save ${save}: refused ${texts.refused}, but ${last}`);
    stored = last;
    // Reload the page; refused changes are lost.
    if (random.random(5) === 0) {
      storage.takes = () => true;
      texts = open(storage);
    }
  }
  return { contents, refusals, faults };
}

function open(storage: FakeStorage): StoredTexts {
  const texts = new StoredTexts(storage, PREFIX);
  texts.resetClientSession();
  texts.readAll();
  return texts;
}

const describe = (texts: StoredTexts) => KEYS.map((key) => texts.read(key)).join('|');

/** Chooses a storage with room for everything, for a few writes, or for a few more characters. */
function chooseTrouble(storage: FakeStorage, random: Dice): FakeStorage['takes'] {
  const kind = random.random(3);
  let left = random.random(kind === 1 ? 12 : 150);
  if (kind === 0) return () => true;
  if (kind === 1) return () => left-- > 0;
  return (key, text) => {
    const more = text.length - (storage.getItem(key)?.length ?? -key.length);
    if (more > left) return false;
    left -= more;
    return true;
  };
}

import { DataLoader } from '../data/DataLoader';
import { quarvel } from '../quarvel';

/**
 * Warns the player once per run that saving fails. Between two scenes the window would be lost, so the next failed save
 * tries again.
 */
export function warnSavingFailed(): void {
  const { metha, scenes } = quarvel;
  const scene = scenes.runningScene();
  if (DataLoader.alerted || !scene || scene.replacing) return;
  DataLoader.alerted = true;
  const name = 'LocalStorageDisabledWindow';
  metha.openWindow({ focus: name }, name);
}

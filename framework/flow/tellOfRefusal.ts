import { DataLoader } from '../data/DataLoader';
import { quarvel } from '../quarvel';

/**
 * Nothing that the player does from now on is kept: he hears of it at once, whatever goes on, and once a run.
 * Between two scenes no window would last; then the next attempt to save tells him.
 */
export function tellOfRefusal(): void {
  const { metha, scenes } = quarvel;
  const scene = scenes.runningScene();
  if (DataLoader.alerted || !scene || scene.replacing) return;
  DataLoader.alerted = true;
  const name = 'LocalStorageDisabledWindow';
  metha.openWindow({ focus: name }, name);
}

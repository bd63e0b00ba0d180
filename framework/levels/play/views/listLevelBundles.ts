import { quarvel } from '../../../quarvel';
import { bundles } from '../../../resources/bundles';
import type { Level } from '../../episodes/Level';
import type { GameBase } from '../../game/GameBase';
import { chooseStyling } from '../../views/chooseStyling';

/** Adds the bundles of one level, and those that its type of game needs, to the ones of all games. */
export function listLevelBundles(common: readonly string[], game?: GameBase, level?: Level): string[] {
  const { rpg, subtype, type } = quarvel.config;
  const names = [...common];
  if (level) {
    const { bundleName, bundles: own = bundleName ? [bundleName] : [], cellSkins = [] } = level.content ?? {};
    names.push(level.episode.bundleId(), ...own, chooseStyling(level, game).bundle);
    if (type === 'match3') for (const skin of cellSkins) insertSkin(names, skin);
  }
  if (subtype === 'stacks') names.push(`extra_${quarvel.settings.language}`);
  if (rpg) names.push(...(game?.enemies ?? []).map((enemy) => `enemy${enemy}`));
  return names;
}

/** Puts a skin in the place of the bundle whose look it changes. The first bundle stays, because all games need it. */
function insertSkin(names: string[], skin: string): void {
  if (!bundles[skin]) return;
  const place = names.indexOf(skin.split('_reskin')[0]!);
  if (place > 0) names[place] = skin;
  else names.splice(place, 0, skin);
}

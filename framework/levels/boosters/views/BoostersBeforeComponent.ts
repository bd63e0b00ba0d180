import { backOut, delay, ease, type Node, scaleTo, sequence, show } from '../../../../engine';
import { FONTS } from '../../../core/styles/FONTS';
import { quarvel } from '../../../quarvel';
import { playSound } from '../../../ui/effects/playSound';
import { TOP_TO_BOTTOM } from '../../../ui/layout/arrangeWithMargins';
import { Layout } from '../../../ui/layout/Layout';
import { generateTTFText } from '../../../ui/text/generateTTFText';
import type { BoostersBefore } from '../BoostersBefore';
import { BoosterBeforeView } from './BoosterBeforeView';
import { boostersBeforeStyle } from './boostersBeforeStyle';
import { LanternView } from './LanternView';

const LANTERN_Z_ORDER = 20;

/** Creates the row of boosters for the start window of a level. `BoostersBefore.listBundles` names its bundles. */
export function BoostersBeforeComponent({ list, streak }: BoostersBefore): Node {
  const { margin } = boostersBeforeStyle;
  const tiles = list.map((booster) => new BoosterBeforeView(booster));
  const row = new Layout(tiles, { margin: 2 * margin });
  for (const [place, tile] of tiles.entries()) {
    tile.visible = false;
    tile.setScale(0.5);
    const appear = playSound('@boosters_before#url#appear_sfx');
    tile.runAction(sequence(delay(0.2 + 0.2 * place), appear, show(), ease(scaleTo(0.4, 1), backOut)));
  }
  if (streak) row.runAfter(0.3, () => showLantern(row, streak));
  const title = generateTTFText('messages:BoostersBeforeComponent.Title', FONTS.WINDOW_TEXT!);
  return new Layout([title, row], { direction: TOP_TO_BOTTOM, margin: 3 * margin, padding: { y: margin } });
}

/** Lets the lantern fly over the boosters that it gives. */
function showLantern(row: Node, streak: number): void {
  const lantern = new LanternView(streak);
  quarvel.windows.currentWindow()?.addChild(lantern, LANTERN_Z_ORDER);
  if (lantern.parent) lantern.visit(row, 0.3);
}

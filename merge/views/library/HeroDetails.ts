import { call, cubicOut, delay, type Node, type Size, sequence } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { wrapWithPadding } from '../../../framework/ui/layout/wrapWithPadding';
import { ScrollView } from '../../../framework/ui/scroll/ScrollView';
import { generateOnlyText } from '../../../framework/ui/text/generateOnlyText';
import { Game } from '../../model/Game';
import type { UnitKind } from '../../model/UnitRecord';
import { createUnitsGrid } from './createUnitsGrid';
import { FamilyPanel } from './FamilyPanel';
import { libraryStyle } from './libraryStyle';
import { UnitLibraryIcon } from './UnitLibraryIcon';

interface HeroDetailsShape extends Size {
  iconScale: number;
}

/** Everything that leads to a hero, in one row. */
export class HeroDetails extends FamilyPanel {
  constructor(code: string | undefined, size: HeroDetailsShape, wanted?: UnitKind) {
    if (code) super(Game.currentGame!.unitsLibrary.getFamilyName(code), createRow(code, size, wanted), size);
    else super('messages:Units.unknownHero.title', createRiddle(size.width), size);
  }
}

function createRiddle(width: number): Node {
  const text = generateOnlyText('messages:Units.unknownHero.details', FONTS.DARK_TEXT!);
  text.setDimensions(libraryStyle.unknown.share * width);
  text.setHorizontalAlignment('center');
  return text;
}

function createRow(code: string, { width: fullWidth, iconScale }: HeroDetailsShape, wanted?: UnitKind): Node {
  const { unitsLibrary } = Game.currentGame!;
  const units = unitsLibrary.listShownUnits(code);
  const icons = units.map((unit) => new UnitLibraryIcon(unit));
  const grid = createUnitsGrid(icons);
  grid.setScale(iconScale);
  const row = wrapWithPadding(grid, {});
  const width = fullWidth - 2 * libraryStyle.panel.padding.x;
  if (row.width <= width) return row;
  const strip = new ScrollView(row, { scrollBarEnabled: false, direction: ScrollView.DIR_HORIZONTAL });
  strip.setContentSize(width, row.height);
  strip.scrollTo(ScrollView.SCROLLS.LOWER_RIGHT);
  const target =
    units.find((unit) => unit.code === wanted?.code && unit.stage === wanted.stage) ??
    unitsLibrary.findFreshUnit(units) ??
    unitsLibrary.findLastOpenedUnit(units);
  const icon = icons.find(({ unit }) => unit === target) ?? icons.at(-1)!;
  const show = call(() => strip.scrollToMakeNodeVisible(icon, 0.6, { easing: cubicOut }));
  strip.runAction(sequence(delay(0.5), show));
  return strip;
}

import { call, cubicOut, delay, type Node, type Size, sequence } from '../../../engine';
import { FONTS } from '../../../framework/core/styles/FONTS';
import { wrapWithPadding } from '../../../framework/ui/layout/wrapWithPadding';
import { ScrollView } from '../../../framework/ui/scroll/ScrollView';
import { createParagraph } from '../../../framework/ui/text/createParagraph';
import { getGame } from '../../model/Game';
import type { UnitKind } from '../../model/UnitRecord';
import { createUnitsGrid } from './createUnitsGrid';
import { FamilyPanel } from './FamilyPanel';
import { libraryStyle } from './libraryStyle';
import { UnitLibraryIcon, unitLibraryIconStyle } from './UnitLibraryIcon';

/** Columns of the stages (one row by default) and the smallest scale of their icons. */
export interface HeroDetailsShape {
  iconScale: number;
  columns?: number;
}

/** Shows all stages that merge into a hero. */
export class HeroDetails extends FamilyPanel {
  constructor(code: string | undefined, size: HeroDetailsShape & Size, wanted?: UnitKind) {
    if (code) super(getGame().unitsLibrary.getFamilyName(code), createStages(code, size, wanted), size);
    else super('messages:Units.unknownHero.title', createRiddle(size.width), size);
  }
}

const createRiddle = (width: number): Node =>
  createParagraph('messages:Units.unknownHero.details', FONTS.DARK_TEXT!, {
    width: libraryStyle.unknown.fraction * width,
  });

function createStages(code: string, { iconScale, columns, ...size }: HeroDetailsShape & Size, wanted?: UnitKind): Node {
  const { unitsLibrary } = getGame();
  const units = unitsLibrary.listShownUnits(code);
  const icons = units.map((unit) => new UnitLibraryIcon(unit));
  const { padding } = libraryStyle.panel;
  const width = size.width - 2 * padding.x;
  const height = size.height - padding.top - padding.bottom;
  // Long names are wider than their icons.
  const overhang = unitLibraryIconStyle.name.width - icons[0]!.width;
  // Four stages look better in two rows of two than in three and one.
  const grid = createUnitsGrid(icons, columns && icons.length === 4 ? 2 : columns);
  const fitting = Math.min(width / (grid.width + overhang), height / grid.height);
  const scale = Math.max(iconScale, Math.min(fitting, libraryStyle.heroes.largestScale));
  grid.setScale(scale);
  const stages = wrapWithPadding(grid, { x: (scale * overhang) / 2 });
  if (stages.width <= width && stages.height <= height) return stages;
  const scroll = new ScrollView(stages, { scrollBarEnabled: false });
  scroll.setContentSize(Math.min(width, stages.width), Math.min(height, stages.height));
  scroll.scrollTo(ScrollView.SCROLLS.LOWER_RIGHT);
  const target =
    units.find((unit) => unit.code === wanted?.code && unit.stage === wanted.stage) ??
    unitsLibrary.findFreshUnit(units) ??
    unitsLibrary.findLastOpenedUnit(units);
  const icon = icons.find(({ unit }) => unit === target) ?? icons.at(-1)!;
  const show = call(() => scroll.scrollToMakeNodeVisible(icon, 0.6, { easing: cubicOut }));
  scroll.runAction(sequence(delay(0.5), show));
  return scroll;
}

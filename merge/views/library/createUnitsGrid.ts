import { forMode } from '../../../engine';
import { GridLayout } from '../../../framework/ui/layout/GridLayout';
import { libraryStyle } from './libraryStyle';
import type { UnitLibraryIcon } from './UnitLibraryIcon';

/** Arranges the stages of a family in order, with an arrow from each to the next. */
export const createUnitsGrid = (icons: readonly UnitLibraryIcon[], columns = icons.length): GridLayout =>
  new GridLayout(icons, {
    columns,
    margin: { x: forMode(libraryStyle.grid.margins), y: libraryStyle.grid.rowMargin },
    separator: { horizontal: { image: '@unitslibrarywindow#frame#next_stage_arrow' } },
  });

import { addFonts } from '../../../core/styles/addFonts';
import { styleTable } from '../../../core/styles/styles';

addFonts({ TOOLBAR_ITEM_TIMER_TEXT: { size: 40, name: 'default' } });

export const toolbarStyle = styleTable('ToolbarView', {
  background: { height: 130 },
  /** Distance between the buttons, and from them to the ends of the background. */
  margin: 22,
  /** Height of the buttons above the middle of the background. */
  items: { dy: 0 },
});

export const toolbarItemStyle = styleTable('ToolbarItemView', {
  mark: { x: { align: 'left' as const, dx: 4 }, y: { align: 'top' as const, dy: 6 } },
  timer: { x: 0, y: -32, scale: 0.6 },
});

/** How much room the page has beside the game, in pixels; none where it has no such panel. */
export const panelWidth = (panel: HTMLElement | null): number => Number.parseInt(panel?.style.width ?? '', 10) || 0;

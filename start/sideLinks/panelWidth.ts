/** Returns the width of a side panel in pixels, or 0 when the page has none. */
export const panelWidth = (panel: HTMLElement | null): number => Number.parseInt(panel?.style.width ?? '', 10) || 0;

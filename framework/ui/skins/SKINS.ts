/** What a season changes: answers to the questions that views ask while they are built. */
export interface Skin {
  /** The bundle with the season's art. */
  bundle?: string;
  slots: Record<string, (argument: Record<string, unknown>) => unknown>;
}

/**
 * The looks of the seasons, by the name of their event. Without an event the default one holds: it gives back what
 * the asker has chosen.
 */
export const SKINS: Record<string, Skin> = {
  default: {
    slots: {
      windowDecors: ({ decors }) => decors,
      windowBg: ({ image }) => image,
      windowTitle: ({ image }) => image,
      iconBg: ({ image }) => image,
      spine: ({ json }) => json,
      cardMarkSpine: ({ json }) => json,
      toolbarDecors: () => [],
      localization: () => noTexts,
    },
  },
};

const noTexts = {};

import { findSource } from '../core/platform/sources';
import { DataLoader } from '../data/DataLoader';
import { DataLoaderTypes } from '../data/DataLoaderTypes';
import { quarvel } from '../quarvel';

/** Asks once whether to switch the language when the device uses another one than the game. */
export const LocalizationManager = {
  run(): void {
    const wasAsked = DataLoader.hasKey(DataLoaderTypes.LOCALIZATION_MANAGER);
    if ((!wasAsked && this.hasInconsistentLanguage()) || this.hasFirstInitLanguageWindow())
      this.displayLanguageWindow();
  },

  hasInconsistentLanguage(): boolean {
    const { settings } = quarvel;
    return settings.language !== settings.getDefaultLanguage();
  },

  /** Some games ask until the first level is passed. */
  hasFirstInitLanguageWindow(): boolean {
    const { config, user } = quarvel;
    return user.getProgress() === 0 && Boolean(findSource().asksLanguage?.includes(config.name));
  },

  displayLanguageWindow(): void {
    const { metha } = quarvel;
    metha.displayWhenFreeFocus({
      focus: 'displayInconsistentLanguage',
      action: (next) => {
        DataLoader.save(DataLoaderTypes.LOCALIZATION_MANAGER, 1);
        metha.showWindow('LanguagesWindow')(next);
      },
    });
  },
};

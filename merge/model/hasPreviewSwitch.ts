import { quarvel } from '../../framework/quarvel';

/** Whether a build that only shows the game, for films and adverts, has changed a rule. */
export const hasPreviewSwitch = (name: keyof NonNullable<typeof quarvel.flags.wysiwyg>): boolean =>
  !!quarvel.config.wysiwygMode && !!quarvel.flags.wysiwyg?.[name];

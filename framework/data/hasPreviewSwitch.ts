import { quarvel } from '../quarvel';

/** True when a preview build, made for videos and ads, changes this rule. */
export const hasPreviewSwitch = (name: keyof NonNullable<typeof quarvel.flags.wysiwyg>): boolean =>
  !!quarvel.config.wysiwygMode && !!quarvel.flags.wysiwyg?.[name];

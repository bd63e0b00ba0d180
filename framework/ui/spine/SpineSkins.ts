import { styleTable } from '../../core/styles/styles';

/** Skins that replace the default one, by key. The first entry of a file is used. */
export const SpineSkins = styleTable('SpineSkins', {} as Record<string, { json: string; skin: string }>);

import { styleTable } from '../../core/styles/styles';

/** Skins that figures wear instead of their default one: the first entry of a file holds. */
export const SpineSkins = styleTable('SpineSkins', {} as Record<string, { json: string; skin: string }>);

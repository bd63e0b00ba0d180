import { quarvel } from '../../../framework/quarvel';

/** While the dragon's den leads nowhere, nobody is sent to his island. */
export const isMineOpen = (): boolean => quarvel.windows.isRegistered('MineGuideWindow');

/** Tags of actions that other code finds or stops. */
export const ACTION_TAG_SHOW = 10;
export const ACTION_TAG_HIDE = 11;
export const ACTION_TAG_PLAYERS_WARNING = 13;
export const ACTION_TAG_BOUNCE = 14;

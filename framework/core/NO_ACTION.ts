/** Returned by an action that had nothing to do. */
export const NO_ACTION = 'no_action';

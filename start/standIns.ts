/** Hold the places of services that are still being built, so that the game starts without them. */
export const standIns = {
  toolbar: {},
};

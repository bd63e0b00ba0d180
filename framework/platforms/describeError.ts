/** Fields that can contain the player's token. */
const SECRETS = ['access_token', 'request_params'];

/** Returns a portal's error as a text for the console. */
export function describeError(error: unknown): string {
  const { message, getErrorMessage } = Object(error);
  if (typeof message === 'string') return message;
  // An answer of OpenSocial has no fields.
  if (getErrorMessage) return getErrorMessage.call(error);
  return JSON.stringify(error, (key, value) => (SECRETS.includes(key) ? undefined : value)) ?? String(error);
}

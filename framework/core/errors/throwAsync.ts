/** Reports a broken invariant through the page's error handler, without stopping the caller. */
export function throwAsync(message: string, cause: Error = new Error(message)): void {
  setTimeout(() => {
    throw new Error(`${message} ${JSON.stringify(cause.stack)}`);
  }, 0);
}

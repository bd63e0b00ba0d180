/** Reports a broken invariant without stopping the caller: the page's error hook hears of it. */
export function throwAsync(message: string, cause: Error = new Error(message)): void {
  setTimeout(() => {
    throw new Error(`${message} ${JSON.stringify(cause.stack)}`);
  }, 0);
}

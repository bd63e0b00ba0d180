/** What an empty callback slot holds, so that nobody has to ask whether it is filled. */
export function noop(): void {}

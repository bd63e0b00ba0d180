/** Answers for a build without a support chat: nobody has written. */
export class Chat {
  hasUnread(): boolean {
    return false;
  }

  /** Nobody answers. */
  load(_onLoaded: () => void): void {}
}

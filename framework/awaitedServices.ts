/**
 * What is asked of services that are still being built. Whoever delivers one moves the type in `quarvel.ts` to his
 * class and takes the record out of here; the file goes with its last record.
 */

export interface AwaitedForces {
  onceForceClosed?: () => void;
  isShown(id: number): boolean;
  isRunningForce(): boolean;
  closeRunningForce(): void;
}

import { noop } from '../../../framework/core/noop';

/** Stands where an event or an offer will be. It does nothing and keeps what is stored of it. */
export class QuietPart<T = unknown> {
  clear = noop;
  onChangeGameLevel = noop;
  restart = noop;

  constructor(private readonly record?: T) {}

  save(): T | undefined {
    return this.record;
  }
}

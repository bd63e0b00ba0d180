/** Keeps the most recently set values, up to `capacity`: 100 when it is missing or 0. */
export class Cache<Value> {
  private readonly data = new Map<string, Value>();

  readonly capacity: number;

  constructor(capacity?: number) {
    this.capacity = capacity || 100;
  }

  set(key: string, value: Value): void {
    this.data.delete(key);
    this.data.set(key, value);
    if (this.data.size > this.capacity) this.data.delete(this.data.keys().next().value!);
  }

  get(key: string): Value | undefined {
    return this.data.get(key);
  }
}

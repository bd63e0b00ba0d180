/** Keeps the most recently set values, up to `capacity`: 100 when it is missing or 0. */
export class Cache<Value> {
  private readonly data = new Map<string, Value>();

  readonly capacity: number;

  /** @param onDrop called for each value that the cache no longer keeps */
  constructor(
    capacity?: number,
    private readonly onDrop: (key: string, value: Value) => void = () => {},
  ) {
    this.capacity = capacity || 100;
  }

  set(key: string, value: Value): void {
    this.data.delete(key);
    this.data.set(key, value);
    if (this.data.size <= this.capacity) return;
    const [oldest, dropped] = this.data.entries().next().value!;
    this.data.delete(oldest);
    this.onDrop(oldest, dropped);
  }

  get(key: string): Value | undefined {
    return this.data.get(key);
  }
}

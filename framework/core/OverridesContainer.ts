interface Override {
  target: Record<string, unknown>;
  key: string;
  existed: boolean;
  oldValue: unknown;
}

/** Changes fields of other objects temporarily; `unoverride` restores them. */
export class OverridesContainer {
  private overrides: Override[] = [];

  override<Target extends object, Key extends keyof Target & string>(
    target: Target | undefined,
    key: Key,
    value: Target[Key],
  ): void {
    if (!target) return;
    const fields = target as Record<string, unknown>;
    this.overrides.push({ target: fields, key, existed: key in target, oldValue: fields[key] });
    fields[key] = value;
  }

  /** Undoes the latest change first, so that a field that was changed twice gets its original value back. */
  unoverride(): void {
    const overrides = this.overrides.reverse();
    this.overrides = [];
    for (const { target, key, existed, oldValue } of overrides) {
      if (existed) target[key] = oldValue;
      else delete target[key];
    }
  }
}

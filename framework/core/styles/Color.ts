/** A colour that many fonts and decorations share: changed in place, all of them follow. */
export class Color {
  constructor(
    public r: number,
    public g: number,
    public b: number,
    public a = 255,
  ) {}

  /** As the engine takes it: 0xrrggbb. */
  get hex(): number {
    return (this.r << 16) | (this.g << 8) | this.b;
  }

  set({ r, g, b, a }: Color): void {
    Object.assign(this, { r, g, b, a });
  }

  clone(): Color {
    return new Color(this.r, this.g, this.b, this.a);
  }
}

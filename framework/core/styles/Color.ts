/** A colour shared by many styles: changing it in place changes all of them. */
export class Color {
  constructor(
    public r: number,
    public g: number,
    public b: number,
    public a = 255,
  ) {}

  /** The colour as 0xrrggbb, as the engine expects it. */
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

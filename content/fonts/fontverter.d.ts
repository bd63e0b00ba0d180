declare module 'fontverter' {
  /** Turns a font file of any kind into another kind. */
  export function convert(font: Uint8Array, kind: 'sfnt' | 'woff' | 'woff2'): Promise<Uint8Array>;
}

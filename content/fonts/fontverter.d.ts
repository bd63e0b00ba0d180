declare module 'fontverter' {
  /** Converts a font file to another format. */
  export function convert(font: Uint8Array, kind: 'sfnt' | 'woff' | 'woff2'): Promise<Uint8Array>;
}

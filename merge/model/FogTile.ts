/** One fogged cell; the block it belongs to knows when it opens. */
export interface FogTile {
  fogBlock?: { readonly state: number };
}

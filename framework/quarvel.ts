// biome-ignore lint/suspicious/noEmptyInterface: the services follow in minutes
export interface Quarvel {
  [service: string]: any;
}
export const quarvel = {} as Quarvel;

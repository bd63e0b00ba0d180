export interface LevelsNamespace {
  [service: string]: any;
}
export const levels = {} as LevelsNamespace;

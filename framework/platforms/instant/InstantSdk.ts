export interface InstantPlayer {
  getID(): string;
  getName(): string;
  getPhoto(): string;
}

/** SDK of Instant Games, for games inside Facebook's apps. */
export interface InstantSdk {
  initializeAsync(): Promise<void>;
  startGameAsync(): Promise<void>;
  setLoadingProgress(percent: number): void;
  getPlatform(): string;
  getEntryPointData(): { channel?: string } | null;
  logEvent(name: string, value: number, parameters: object): void;
  switchGameAsync(id: string, data: object): Promise<void>;
  shareAsync(options: object): Promise<void>;
  updateAsync(message: object): Promise<void>;
  canCreateShortcutAsync(): Promise<boolean>;
  createShortcutAsync(): Promise<void>;
  context: {
    chooseAsync(options: object): Promise<void>;
    createAsync(playerId: string): Promise<void>;
  };
  player: InstantPlayer & {
    getConnectedPlayersAsync(): Promise<InstantPlayer[]>;
    canSubscribeBotAsync(): Promise<boolean>;
    subscribeBotAsync(): Promise<void>;
  };
}

/** Result or failure of a request. */
export interface VkEvent {
  type: string;
  data: Record<string, unknown>;
}

interface Bridges {
  /** Injected by VK's app on Android. */
  AndroidBridge?: Record<string, (parameters: string) => void>;
  /** Injected by VK's app on iOS. */
  webkit?: { messageHandlers?: Record<string, { postMessage(parameters: object): void }> };
}

const bridges = globalThis as unknown as Bridges;

/** Message channel to the client that shows the page: one of VK's apps, or its site in the parent frame. */
export class VkConnect {
  private readonly listeners = new Set<(event: VkEvent) => void>();

  /** `site` is the only accepted origin, because messages contain the player's access token. */
  constructor(private readonly site: string) {
    addEventListener('VKWebAppEvent', (event) => this.tell((event as CustomEvent<VkEvent>).detail));
    addEventListener('message', ({ origin, data }) => {
      if (origin === this.site) this.tell(data);
    });
  }

  isWebView(): boolean {
    return Boolean(bridges.AndroidBridge ?? bridges.webkit?.messageHandlers?.VKWebAppInit);
  }

  send(method: string, params: Record<string, unknown> = {}): void {
    const { AndroidBridge: android, webkit } = bridges;
    const ios = webkit?.messageHandlers?.[method];
    if (android) android[method]?.(JSON.stringify(params));
    else if (ios) ios.postMessage(params);
    else parent.postMessage({ type: 'vk-connect', handler: method, params }, this.site);
  }

  /** Sends a request and waits for its result event. Requests of the same type must not overlap. */
  ask<T>(
    method: string,
    params?: Record<string, unknown>,
    events = [`${method}Result`, `${method}Failed`],
  ): Promise<T> {
    return new Promise((resolve, reject) => {
      const listener = ({ type, data }: VkEvent) => {
        if (!events.includes(type)) return;
        this.listeners.delete(listener);
        if (type === events[0]) resolve(data as T);
        else reject(new Error(`${method} failed`));
      };
      this.listeners.add(listener);
      this.send(method, params);
    });
  }

  /** Adds a listener for all events of VK. */
  listen(listener: (event: VkEvent) => void): void {
    this.listeners.add(listener);
  }

  private tell(event: VkEvent | undefined): void {
    if (event?.type) for (const listener of [...this.listeners]) listener(event);
  }
}

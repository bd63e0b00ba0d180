/** What VK tells: a result or a failure of something that it was sent. */
export interface VkEvent {
  type: string;
  data: Record<string, unknown>;
}

interface Bridges {
  /** VK's app on Android. */
  AndroidBridge?: Record<string, (parameters: string) => void>;
  /** VK's app on iOS. */
  webkit?: { messageHandlers?: Record<string, { postMessage(parameters: object): void }> };
}

const bridges = globalThis as unknown as Bridges;

/** The wire to what shows the page: one of VK's apps, or its site for phones, whose page we lie in. */
export class VkConnect {
  private readonly listeners = new Set<(event: VkEvent) => void>();

  /** Only the site with this address is spoken with, since messages hold the player's token. */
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

  /** Sends something, and waits for the event that tells how it went. Ask one thing of a kind at a time. */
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
        else reject(new Error(`VK refuses ${method}`));
      };
      this.listeners.add(listener);
      this.send(method, params);
    });
  }

  /** Hears everything that VK tells. */
  listen(listener: (event: VkEvent) => void): void {
    this.listeners.add(listener);
  }

  private tell(event: VkEvent | undefined): void {
    if (event?.type) for (const listener of [...this.listeners]) listener(event);
  }
}

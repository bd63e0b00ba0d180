/** Result or failure of a request. */
export interface VkEvent {
  type: string;
  data: Record<string, unknown>;
}

/** VK's library "vk-connect". It passes messages to the client that shows the page: VK's app, or its mobile site. */
interface Library {
  send(method: string, parameters: object): void;
  subscribe(listener: (event: { detail?: VkEvent }) => void): void;
  isWebView(): boolean;
}

/** Sends requests to VK's client, and finds the event that answers each. */
export class VkConnect {
  private readonly library = (globalThis as unknown as { vkConnect: Library }).vkConnect;
  private readonly listeners = new Set<(event: VkEvent) => void>();

  constructor() {
    this.library.subscribe(({ detail }) => {
      if (detail?.type) for (const listener of [...this.listeners]) listener(detail);
    });
  }

  isWebView(): boolean {
    return this.library.isWebView();
  }

  send(method: string, parameters: object = {}): void {
    this.library.send(method, parameters);
  }

  /**
   * Sends a request and waits for its result event. Rejects with the data of a failure. Requests of the same type must
   * not overlap.
   */
  ask<T>(method: string, parameters?: object, events = [`${method}Result`, `${method}Failed`]): Promise<T> {
    return new Promise((resolve, reject) => {
      const listener = ({ type, data }: VkEvent) => {
        if (!events.includes(type)) return;
        this.listeners.delete(listener);
        if (type === events[0]) resolve(data as T);
        else reject(data);
      };
      this.listeners.add(listener);
      this.send(method, parameters);
    });
  }

  /** Adds a listener for all events of VK. */
  listen(listener: (event: VkEvent) => void): void {
    this.listeners.add(listener);
  }
}

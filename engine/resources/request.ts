/** The reason why a file couldn't be loaded. A status of 404 means that it doesn't exist. */
export class LoadError extends Error {
  constructor(
    readonly path: string,
    readonly status: number,
  ) {
    super(`${path} couldn't be loaded (${status || 'no answer'})`);
  }
}

/** Time without any data, in milliseconds, after which requests are given up. */
const PATIENCE = 15_000;
/** Time of the last received data of any file. A stalled request may only be waiting for the others. */
let lastByte = 0;

/** Requests a file. `fetch` can't be used: files inside phone apps are read from the package and have no status. */
export function request<T>(path: string, type: XMLHttpRequestResponseType, noCache = false): Promise<T> {
  return new Promise((resolve, reject) => {
    const call = new XMLHttpRequest();
    call.open('GET', noCache ? `${path}${path.includes('?') ? '&' : '?'}_t=${Date.now()}` : path);
    call.responseType = type;
    const fail = () => reject(new LoadError(path, call.status));
    call.onprogress = () => {
      lastByte = Date.now();
    };
    call.onload = () => {
      const isThere = (call.status >= 200 && call.status < 300) || (call.status === 0 && call.response);
      if (isThere) resolve(call.response as T);
      else fail();
    };
    call.onerror = fail;
    call.onloadend = () => clearTimeout(timer);
    const start = Date.now();
    let timer: ReturnType<typeof setTimeout>;
    const watch = () => {
      const left = Math.max(start, lastByte) + PATIENCE - Date.now();
      if (left > 0) timer = setTimeout(watch, left);
      else {
        call.abort();
        fail();
      }
    };
    call.send();
    watch();
  });
}

/** Why a file couldn't be loaded; a status of 404 means that it isn't there. */
export class LoadError extends Error {
  constructor(
    readonly path: string,
    readonly status: number,
  ) {
    super(`${path} couldn't be loaded (${status || 'no answer'})`);
  }
}

/** After so many milliseconds without a byte of any file, nothing more is to be expected. */
const PATIENCE = 15_000;
/** When a file last came a little further. One that stands still may only wait for the others. */
let lastByte = 0;

/** Fetches a file. Inside phone apps files come from the package and have no status, which only this way allows. */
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

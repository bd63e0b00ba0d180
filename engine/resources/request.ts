/** Why a file couldn't be loaded; a status of 404 means that it isn't there. */
export class LoadError extends Error {
  constructor(
    readonly path: string,
    readonly status: number,
  ) {
    super(`${path} couldn't be loaded (${status || 'no answer'})`);
  }
}

/** Fetches a file. Inside phone apps files come from the package and have no status, which only this way allows. */
export function request<T>(path: string, type: XMLHttpRequestResponseType, noCache = false): Promise<T> {
  return new Promise((resolve, reject) => {
    const call = new XMLHttpRequest();
    call.open('GET', noCache ? `${path}${path.includes('?') ? '&' : '?'}_t=${Date.now()}` : path);
    call.responseType = type;
    call.onload = () => {
      const isThere = (call.status >= 200 && call.status < 300) || (call.status === 0 && call.response);
      if (isThere) resolve(call.response as T);
      else reject(new LoadError(path, call.status));
    };
    call.onerror = () => reject(new LoadError(path, call.status));
    call.send();
  });
}

import { noop } from '../noop';

interface SdkOptions {
  onSuccess?: () => void;
  onFailure?: () => void;
  crossorigin?: boolean;
  attemptsLeft?: number;
}

const TIME_LIMIT = 30_000;

/** Adds a platform's SDK script to the page. A failed or silent attempt is repeated. */
export function loadSdk(url: string, options: SdkOptions = {}): void {
  const { onSuccess = noop, onFailure = noop, crossorigin = false, attemptsLeft = 3 } = options;
  const script = document.createElement('script');
  script.src = url;
  if (crossorigin) script.crossOrigin = 'anonymous';
  const end = () => {
    clearTimeout(timeout);
    script.onload = script.onerror = null;
  };
  const fail = () => {
    end();
    script.remove();
    if (attemptsLeft > 1) loadSdk(url, { ...options, attemptsLeft: attemptsLeft - 1 });
    else onFailure();
  };
  const timeout = setTimeout(fail, TIME_LIMIT);
  script.onload = () => {
    end();
    onSuccess();
  };
  script.onerror = fail;
  document.body.append(script);
}

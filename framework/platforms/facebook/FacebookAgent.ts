import type { OnResult } from '../../social/Social';

/** Response of the SDK, with the error in one of its two forms. */
interface Answer {
  error?: { code?: number };
  error_code?: number;
  [field: string]: unknown;
}
type Callback = (answer?: Answer) => void;

interface Session {
  accessToken: string;
  userID: string;
}

interface Sdk {
  init(options: object): void;
  getLoginStatus(callback: (answer: { status: string; authResponse?: Session }) => void): void;
  login(callback: Callback, options: object): void;
  api(path: string, method: string, parameters: object, callback: Callback): void;
  ui(parameters: object, callback: Callback): void;
  AppEvents: { logEvent(name: string, value: number | null, parameters: object): void };
}

export interface PaymentRequest {
  /** URL or id of the product. */
  product?: string;
  type?: string;
  /** Changes an existing subscription instead of buying. */
  action?: 'cancel_subscription' | 'reactivate_subscription' | 'change_subscription';
  subscription_id?: string;
}

const OPTIONS = { status: true, frictionlessRequests: true, version: 'v3.3' };
const FAILED = 1;

/** Wraps Facebook's SDK for web pages. Results have code 0, or Facebook's error code. */
export class FacebookAgent {
  private readonly sdk = (globalThis as unknown as { FB: Sdk }).FB;
  private session?: Session;

  /** Resolves when the SDK knows whether the player is logged in. */
  start(appId?: string): Promise<void> {
    this.sdk.init({ ...OPTIONS, appId });
    return new Promise((resolve) =>
      this.sdk.getLoginStatus(({ status, authResponse }) => {
        this.session = status === 'connected' ? authResponse : undefined;
        resolve();
      }),
    );
  }

  isLoggedIn(): boolean {
    return Boolean(this.session);
  }

  getUserID(): string | undefined {
    return this.session?.userID;
  }

  getAccessToken(): string | undefined {
    return this.session?.accessToken;
  }

  login(scope: string, onResult: OnResult): void {
    const onAnswer = (answer?: Answer) => {
      this.session = answer?.authResponse as Session | undefined;
      onResult(this.session ? 0 : codeOf(answer));
    };
    this.sdk.login(onAnswer, { scope, return_scopes: true });
  }

  api(path: string, method: string, parameters: object, onResult: OnResult): void {
    this.sdk.api(path, method, parameters, tell(onResult));
  }

  share(href: string, caption: string, onResult: OnResult): void {
    this.sdk.ui({ method: 'share', href, caption }, tell(onResult));
  }

  appRequest(request: object, onResult: OnResult): void {
    this.sdk.ui({ ...request, method: 'apprequests' }, tell(onResult));
  }

  pay({ product, type, action, subscription_id }: PaymentRequest, onResult: OnResult): void {
    const purchase = type === 'subscription' ? 'create_subscription' : 'purchaseitem';
    const request = action ? { action, subscription_id } : { action: purchase };
    this.sdk.ui({ method: 'pay', product, ...request }, tell(onResult));
  }

  logEvent(name: string, value: number, parameters: object): void {
    this.sdk.AppEvents.logEvent(name, value, parameters);
  }
}

const codeOf = (answer?: Answer) => answer?.error?.code ?? answer?.error_code ?? FAILED;

const tell =
  (onResult: OnResult): Callback =>
  (answer) =>
    onResult(answer && !answer.error && !answer.error_code ? 0 : codeOf(answer), answer);

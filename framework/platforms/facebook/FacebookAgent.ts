import type { OnResult } from '../../social/Social';
import { createDialogRequest, type DialogRequest, isKnownDialog } from './createDialogRequest';

/** Response of the SDK, with the error in one of its forms. */
interface Answer {
  error?: { code?: number; message?: string };
  error_code?: number;
  error_message?: string;
  error_msg?: string;
  [field: string]: unknown;
}
type Callback = (answer?: Answer) => void;

interface Session {
  accessToken: string;
  userID: string;
  /** Names of the granted permissions, separated by commas. */
  grantedScopes?: string;
}

interface AppEvents {
  EventNames: Record<string, string>;
  ParameterNames: Record<string, string>;
  logEvent(name: string, value: number | null, parameters: object): void;
  logPurchase(amount: number, currency: string, parameters: object): void;
  activateApp(): void;
}

interface Sdk {
  init(options: object): void;
  getLoginStatus(callback: (answer: { status: string; authResponse?: Session }) => void): void;
  login(callback: Callback, options: object): void;
  logout(callback: Callback): void;
  api(path: string, method: string, parameters: object, callback: Callback): void;
  ui(parameters: object, callback: Callback): void;
  AppEvents: AppEvents;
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

/**
 * Wraps Facebook's SDK for web pages. Results have code 0 and the SDK's answer, or Facebook's error code and a record
 * with `error_message`.
 */
export class FacebookAgent {
  static readonly HttpMethod = { GET: 'get', POST: 'post', DELETE: 'delete' } as const;
  /** Values of yes-or-no parameters of app events. */
  static readonly AppEventParamValue = { VALUE_YES: '1', VALUE_NO: '0' } as const;

  private readonly sdk = (globalThis as unknown as { FB: Sdk }).FB;
  private session?: Session;

  /** Facebook's own names of app events, by keys such as `ACHIEVED_LEVEL`. */
  get AppEvent(): Record<string, string> {
    return this.sdk.AppEvents.EventNames;
  }

  /** Facebook's own names of their parameters, by keys such as `NUM_ITEMS`. */
  get AppEventParam(): Record<string, string> {
    return this.sdk.AppEvents.ParameterNames;
  }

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

  // ——— Player ———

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
      const { accessToken, grantedScopes = '' } = this.session ?? {};
      if (this.session) onResult(0, { accessToken, permissions: grantedScopes.split(',') });
      else fail(answer, onResult);
    };
    this.sdk.login(onAnswer, { scope, return_scopes: true });
  }

  /** Asks a player who is logged in for further permissions. */
  requestPermissions(names: readonly string[], onResult: OnResult): void {
    this.login(names.join(), (code, answer) => {
      const { permissions } = Object(answer);
      onResult(code, code ? answer : { permissions });
    });
  }

  getPermissionList(onResult: OnResult): void {
    this.api('/me/permissions', FacebookAgent.HttpMethod.GET, {}, (code, answer) => {
      const { data } = Object(answer) as { data?: { permission: string; status: string }[] };
      const granted = data?.filter(({ status }) => status === 'granted').map(({ permission }) => permission);
      if (granted) onResult(0, { permissions: granted });
      else if (code) onResult(code, answer);
      else fail(undefined, onResult);
    });
  }

  logout(onResult: OnResult): void {
    this.sdk.logout((answer) => {
      if (!answer?.authResponse) {
        fail(answer, onResult);
        return;
      }
      this.session = undefined;
      onResult(0, { isLoggedIn: false });
    });
  }

  // ——— Requests ———

  api(path: string, method: string, parameters: object, onResult: OnResult): void {
    this.sdk.api(path, method, parameters, toCallback(onResult));
  }

  canPresentDialog(request: DialogRequest): boolean {
    return isKnownDialog(request);
  }

  /** Opens a dialog for a link, a message or an open-graph story. */
  dialog(request: DialogRequest | undefined, onResult: OnResult): void {
    if (!request) onResult(FAILED, { error_message: 'No info parameter provided' });
    else if (!isKnownDialog(request))
      onResult(FAILED, { error_message: `The requested dialog: ${request.dialog} can not be presented on Web` });
    else
      this.sdk.ui(createDialogRequest(request), (answer) => {
        if (answer?.post_id || answer?.success) onResult(0, { didComplete: true, post_id: answer.post_id ?? '' });
        else toCallback(onResult)(answer);
      });
  }

  appRequest(request: object, onResult: OnResult): void {
    this.sdk.ui({ ...request, method: 'apprequests' }, toCallback(onResult));
  }

  /** A payment dialog that says nothing has no answer in its result, either: it may have been paid. */
  pay({ product, type, action, subscription_id }: PaymentRequest, onResult: OnResult): void {
    const purchase = type === 'subscription' ? 'create_subscription' : 'purchaseitem';
    const request = action ? { action, subscription_id } : { action: purchase };
    this.sdk.ui({ method: 'pay', product, ...request }, (answer) =>
      answer ? toCallback(onResult)(answer) : onResult(FAILED),
    );
  }

  // ——— Analytics ———

  logEvent(name: string, value: number, parameters: object): void {
    this.sdk.AppEvents.logEvent(name, value, parameters);
  }

  logPurchase(amount: number, currency: string, parameters: object = {}): void {
    this.sdk.AppEvents.logPurchase(amount, currency, parameters);
  }

  activateApp(): void {
    this.sdk.AppEvents.activateApp();
  }
}

function fail(answer: Answer | undefined, onResult: OnResult): void {
  const { error, error_code, error_message, error_msg } = answer ?? {};
  const text = error?.message ?? error_message ?? error_msg ?? 'Unknown error';
  onResult(error?.code ?? error_code ?? FAILED, { error_message: text });
}

const toCallback =
  (onResult: OnResult): Callback =>
  (answer) => {
    if (answer && !answer.error && !answer.error_code) onResult(0, answer);
    else fail(answer, onResult);
  };

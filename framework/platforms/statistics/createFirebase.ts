import { askApp } from '../../core/platform/askApp';
import { isInsideApp, isInsideIosApp, nativeBridges } from '../../core/platform/nativeBridges';
import { webkitMessage } from '../../core/platform/webkitMessage';
import { accumulate } from '../../core/time/accumulate';
import { Firebase } from '../../data/Firebase';
import { quarvel } from '../../quarvel';

const BATCH_TIME = 1000;

/** Native SDK that some apps add to the page. */
interface NativeSdk {
  PluginFirebase?: Firebase;
}

/** Firebase through the phone's app. */
abstract class WebViewFirebase extends Firebase {
  protected abstract send(command: string, details: object): void;

  override init(): void {
    this.send('setUserID', { id: quarvel.user.id });
  }

  override logEvent(name: string, parameters: Record<string, unknown>): void {
    this.send('logEvent', { name, data: JSON.stringify(parameters) });
  }

  override setScreenName(screen: string | undefined, scene: string | undefined): void {
    this.send('setScreenName', { screen, scene });
  }
}

class WebViewIosFirebase extends WebViewFirebase {
  protected override send(action: string, details: object): void {
    webkitMessage('firebase', { action, ...details });
  }
}

/** Calls into Android's app are slow: send those of one second in a batch. */
class WebViewAndroidFirebase extends WebViewFirebase {
  private batch: object[] = [];

  protected override send(method: string, details: object): void {
    this.batch.push({ method, ...details });
    this.sendBatch();
  }

  private readonly sendBatch = accumulate(BATCH_TIME, () => {
    const commands = JSON.stringify(this.batch);
    this.batch = [];
    askApp(({ FirebasePlugin }) => FirebasePlugin?.sendBatch(commands));
  });
}

/** Firebase of the phone's app; a silent one elsewhere. */
export function createFirebase(): Firebase {
  const { sdkbox } = globalThis as { sdkbox?: NativeSdk };
  if (isInsideIosApp()) return new WebViewIosFirebase();
  if (quarvel.flags.nofirebase) return new Firebase();
  if (nativeBridges.FirebasePlugin) return new WebViewAndroidFirebase();
  if (sdkbox?.PluginFirebase) return sdkbox.PluginFirebase;
  if (isInsideApp()) console.log('No firebase plugin found!');
  return new Firebase();
}

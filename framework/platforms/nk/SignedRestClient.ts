import { RestClient } from '../../data/RestClient';
import { quarvel } from '../../quarvel';

interface Gadgets {
  io: {
    makeRequest(
      address: string,
      callback: (answer: { text?: string }) => void,
      options: Record<string, string | Record<string, string>>,
    ): void;
  };
}

/** Sends the synchronisation of the player's record through the portal, which signs the requests. */
export class SignedRestClient extends RestClient {
  protected override async send(...request: Parameters<RestClient['send']>): Promise<void> {
    const [, path, data, onSuccess, onError] = request;
    if (quarvel.flags.norest || !path.includes('newsync')) return super.send(...request);
    const { io } = (globalThis as unknown as { gadgets: Gadgets }).gadgets;
    const onAnswer = ({ text }: { text?: string }) => {
      const answer = parse(text);
      if (answer && !('error' in answer)) onSuccess?.(answer);
      else onError?.({ status: 0, statusText: String(answer?.error ?? 'no answer') });
    };
    io.makeRequest(`${this.getBase()}${quarvel.config.restApiURL}${path}`, onAnswer, {
      METHOD: 'PUT',
      AUTHORIZATION: 'SIGNED',
      CONTENT_TYPE: 'JSON',
      POST_DATA: JSON.stringify(data),
      HEADERS: { 'Content-Type': 'application/json' },
    });
  }
}

function parse(text = ''): Record<string, unknown> | undefined {
  try {
    return Object(JSON.parse(text));
  } catch {
    return undefined;
  }
}

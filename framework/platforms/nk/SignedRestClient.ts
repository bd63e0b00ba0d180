import { parseJson } from '../../core/parseJson';
import { RestClient, type RestFailure } from '../../data/RestClient';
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
    const onAnswer = ({ text = '' }: { text?: string }) => {
      const answer = parseJson(text);
      const { error } = Object(answer);
      if (answer !== undefined && error === undefined) onSuccess?.(Object(answer));
      else onError?.(describe(error));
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

/** The portal's error is a record like those of our server, or a text. */
function describe(error: unknown = 'no answer'): RestFailure {
  const { status = 0, statusText = typeof error === 'string' ? error : JSON.stringify(error) } = Object(error);
  return { status: Number(status), statusText };
}

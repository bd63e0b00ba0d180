import { vi } from 'vitest';
import { quarvel } from '../../../quarvel';
import type { PaymentWorld } from './FakePaymentSdk';

type Answers = Record<string, (body: unknown, path: string) => unknown>;

/** Answers the requests whose path begins with a key of `answers`. A server that is down fails after some seconds. */
export function fakePaymentServer(world: PaymentWorld, answers: Answers): void {
  const answer = (
    path: string,
    body: unknown,
    onSuccess?: (answer: unknown) => void,
    onError?: (f: object) => void,
  ) => {
    const route = Object.keys(answers).find((start) => path.startsWith(start));
    if (world.isServerDown) setTimeout(() => onError?.({ status: -1 }), 3000);
    else if (route) setTimeout(() => onSuccess?.(answers[route]!(body, path)), 10);
  };
  Object.assign(quarvel, {
    restClient: {
      get: vi.fn((path, onSuccess, onError) => answer(path, undefined, onSuccess, onError)),
      post: vi.fn(answer),
    },
  });
  quarvel.flags.norest = false;
}

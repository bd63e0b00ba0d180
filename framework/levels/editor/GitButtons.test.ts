import { beforeEach, expect, test, vi } from 'vitest';
import { quarvel } from '../../quarvel';
import { GitButtons } from './GitButtons';

type OnAnswer = (answer: unknown) => void;

const { NO_CHANGES, CAN_PUSH, NEED_PUSH, PUSH_ERROR, STATUS_ERROR } = GitButtons;
let status: unknown;
let answer: unknown;
let requests: [path: string, data?: unknown][];
let choose: (file?: string) => void;

beforeEach(() => {
  requests = [];
  answer = 'ok';
  const metha = { display: ({ action }: { action: () => void }) => action(), showWindow: vi.fn(() => () => {}) };
  metha.showWindow.mockImplementation(((_: string, { callback }: { callback: typeof choose }) => {
    choose = callback;
    return () => {};
  }) as never);
  Object.assign(quarvel, {
    metha,
    friends: { getPlayer: () => ({ name: 'Ann' }) },
    restClient: {
      get: (path: string, onAnswer: OnAnswer, onFailure: OnAnswer) => {
        requests.push([path]);
        if (status === 'down') onFailure({});
        else onAnswer(status);
      },
      post: (path: string, data: unknown, onAnswer: OnAnswer) => {
        requests.push([path, data]);
        onAnswer(answer);
      },
    },
  });
  vi.stubGlobal('window', { prompt: () => 'harder', confirm: () => true, alert: vi.fn() });
});

test.each([
  [{ newFiles: [], changedFiles: [] }, NO_CHANGES],
  [{ newFiles: ['a'], changedFiles: [] }, CAN_PUSH],
  ['need push', NEED_PUSH],
  ['down', STATUS_ERROR],
])("the server's response %j sets the status", (given, expected) => {
  status = given;
  const buttons = new GitButtons('levels & more');
  buttons.checkStatus();
  expect([buttons.status, requests]).toEqual([expected, [['/gitcommands/status?folder=levels%20%26%20more']]]);
});

test('a push sends one file with the comment, and an error allows only to revert', () => {
  status = { newFiles: [], changedFiles: ['a.json', 'b.json'] };
  const buttons = new GitButtons('levels');
  buttons.push();
  expect(requests).toEqual([]);
  buttons.checkStatus();
  buttons.push();
  choose('a.json');
  expect(requests.at(-2)).toEqual([
    '/gitcommands/push',
    { folder: 'levels', status, file: 'a.json', comment: 'user: Ann\ncomment: "harder"' },
  ]);
  answer = 'rejected';
  buttons.push();
  choose();
  expect(buttons.status).toBe(PUSH_ERROR);
  const count = requests.length;
  buttons.push();
  expect(requests.length).toBe(count);
});

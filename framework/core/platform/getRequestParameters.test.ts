import { expect, test } from 'vitest';
import { getRequestParameters } from './getRequestParameters';

test('parameters of a URL are decoded, and damaged ones stay as they are', () => {
  expect(getRequestParameters('?a=1&b=x+y%21&c&d=%zz')).toEqual({ a: '1', b: 'x y!', c: '', d: '%zz' });
});

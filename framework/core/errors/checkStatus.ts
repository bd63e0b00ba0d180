/** Returns true when a failed request, or one of several, has one of these status codes. */
export function checkStatus(error: unknown, codes: number | readonly number[]): boolean {
  if (Array.isArray(error)) return error.some((single) => checkStatus(single, codes));
  const wanted = typeof codes === 'number' ? [codes] : codes;
  const { status, errorMessage } = Object(error);
  return [error, status, errorMessage?.status].some((code) => wanted.includes(code));
}

/** Parses the URL's query, or another text of that form including its first character. */
export function getRequestParameters(text = globalThis.location?.search ?? ''): Record<string, string> {
  const parameters: Record<string, string> = {};
  for (const part of text.slice(1).split('&')) {
    const [name, value = ''] = part.split('=');
    if (name) parameters[name] = decode(value.replaceAll('+', ' '));
  }
  return parameters;
}

function decode(value: string): string {
  try {
    return decodeURIComponent(value);
  } catch {
    return value;
  }
}

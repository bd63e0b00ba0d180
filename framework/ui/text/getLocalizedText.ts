import { type MessageParameters, Messages } from '../../core/Messages';

/** Returns the text to display. A message key such as "messages:Finished" is translated. */
export function getLocalizedText(text?: string | number | null, parameters?: MessageParameters): string {
  if (typeof text === 'string' && text.startsWith('messages:')) return Messages.get(text, parameters);
  return String(text ?? '');
}

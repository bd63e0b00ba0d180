import { type MessageParameters, Messages } from '../../core/Messages';

/** The text to show for a value: a key of the dictionary ("messages:Finished") gives what it stands for. */
export function getLocalizedText(text?: string | number | null, parameters?: MessageParameters): string {
  if (typeof text === 'string' && text.startsWith('messages:')) return Messages.get(text, parameters);
  return String(text ?? '');
}

import { quarvel } from '../quarvel';

interface Place {
  index: number;
  focus: string | false;
  length: number;
}

/** An error thrown by a flow, with the steps that it has passed, the innermost first. */
export type TaggedError = Error & { indexes?: number[]; focuses?: (string | false)[]; actionsLength?: number[] };

const SHOWN_PLACES = 20;

const isSafari = () => Object(quarvel.info?.data.useragent).browser === 'Safari';

/** Adds the flow and step to an error. Errors in Safari pass through unchanged. */
export const FocusError = {
  tag(thrown: unknown, { index, focus, length }: Place): unknown {
    if (isSafari()) return thrown;
    const error: TaggedError = thrown instanceof Error ? thrown : new Error(String(thrown));
    error.indexes = [...(error.indexes ?? []), index];
    error.focuses = [...(error.focuses ?? []), focus];
    error.actionsLength = [...(error.actionsLength ?? []), length];
    return error;
  },

  /** After a stack overflow, the last steps are more useful than the error's own text. */
  readable(error: unknown): unknown {
    if (isSafari()) return error;
    if (!(error instanceof RangeError) && !(error instanceof Error && error.message.includes('stack'))) return error;
    const { message, indexes, focuses, actionsLength, stack } = error as TaggedError;
    const last = (list: unknown[] = []) => list.slice(-SHOWN_PLACES).join(',');
    return new Error(
      `${message} indexes - ${last(indexes)} focuses - ${last(focuses)} lengths - ${last(actionsLength)}` +
        ` stack - ${JSON.stringify(stack)}`,
    );
  },
};

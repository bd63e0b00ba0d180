interface Place {
  index: number;
  focus: string | false;
  length: number;
}

/** An error that left a flow, with the steps that it passed on its way out, innermost first. */
export type TaggedError = Error & { indexes?: number[]; focuses?: (string | false)[]; actionsLength?: number[] };

const SHOWN_PLACES = 20;

/** Tells in which flow and step an error happened. */
export const FocusError = {
  tag(thrown: unknown, { index, focus, length }: Place): TaggedError {
    const error: TaggedError = thrown instanceof Error ? thrown : new Error(String(thrown));
    error.indexes = [...(error.indexes ?? []), index];
    error.focuses = [...(error.focuses ?? []), focus];
    error.actionsLength = [...(error.actionsLength ?? []), length];
    return error;
  },

  /** When the stack ran over, its own text says nothing: the last places do. */
  readable(error: unknown): unknown {
    if (!(error instanceof RangeError) && !(error instanceof Error && error.message.includes('stack'))) return error;
    const { message, indexes, focuses, actionsLength, stack } = error as TaggedError;
    const last = (list: unknown[] = []) => list.slice(-SHOWN_PLACES).join(',');
    return new Error(
      `${message} indexes - ${last(indexes)} focuses - ${last(focuses)} lengths - ${last(actionsLength)}` +
        ` stack - ${JSON.stringify(stack)}`,
    );
  },
};

interface Read {
  data: unknown;
  error: Error | null;
  isPaused: boolean;
}

/** Of the kind with which the browser reports a broken connection. */
const NO_NETWORK = new TypeError("There is no network");

/** Without a network a first read waits, neither loading nor failed. That must not pass for an empty answer. */
export const findReadFailure = ({ data, error, isPaused }: Read): Error | null =>
  error ?? (isPaused && data === undefined ? NO_NETWORK : null);

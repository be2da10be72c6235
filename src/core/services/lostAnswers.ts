// What becomes of a write whose answer never arrived. It may have been done, so nobody sends it again blindly.
import { isNotFound, ServiceRefusal } from "./takeAnswer.ts";
import { keepUntilWritten } from "./unsavedWork.ts";

/** Nothing came back, and reading again could not tell either. Screens say so and offer to look again. */
export class OutcomeUnknown extends Error {
  override readonly name = "OutcomeUnknown";
}

/** The device had no network before the write began, so it has certainly done nothing. */
export class NotSent extends Error {
  override readonly name = "NotSent";
}

const isOffline = () => globalThis.navigator?.onLine === false;

/** The service behind the gateway may still have done its work. */
const GATEWAY_TIMEOUT = 504;

/**
 * A service that fails may have failed after its work. The browser also sends a call again by itself when the
 * connection breaks: then the first one was done, and only the second one failed.
 */
const isServiceFailure = (failure: unknown): boolean =>
  failure instanceof ServiceRefusal && failure.status >= 500;

/** Without a connection, or with an answer that breaks off, the browser fails with one of these two. */
export const isAnswerLost = (failure: unknown): boolean =>
  failure instanceof TypeError ||
  failure instanceof SyntaxError ||
  (failure instanceof ServiceRefusal && failure.status === GATEWAY_TIMEOUT);

/** Also a write that was not found when it was looked for: it may still have been on its way. */
export const mayHaveArrived = (failure: unknown): boolean =>
  failure instanceof OutcomeUnknown || isAnswerLost(failure);

/**
 * Sends a write. When its answer is lost or the service fails, `findDone` reads what the write would have answered,
 * or nothing if it was not done; the write then fails as it did, and may be tried again.
 */
export const settleWrite = <Answer>(
  send: () => Promise<Answer>,
  findDone: () => Promise<Answer | undefined>,
): Promise<Answer> =>
  keepUntilWritten(async () => {
    const wasOffline = isOffline();
    try {
      return await send();
    } catch (failure) {
      if (!isAnswerLost(failure) && !isServiceFailure(failure)) throw failure;
      if (wasOffline && isOffline()) throw new NotSent("The device is offline", { cause: failure });
      // What a failing service said tells more than that it cannot be asked either.
      const done = await (isAnswerLost(failure) ? lookAgain(findDone) : findDone().catch(() => undefined));
      if (done === undefined) throw failure;
      return done;
    }
  });

interface SingleWrite<Input, Answer> {
  /** `done` is what an earlier try has made after all: it is to be changed, not made again. */
  send: (input: Input, done?: Answer) => Promise<Answer>;
  findDone: (input: Input) => Promise<Answer | undefined>;
  /** Whether `input` may be meant as another try of `earlier`. Other writes have nothing to do with it. */
  isRetry: (input: Input, earlier: Input) => boolean;
  /** What to tell the person, if `input` must not be laid over what `earlier` has made. The next try makes a new one. */
  explainConflict?: (input: Input, earlier: Input) => string | undefined;
}

/** A write whose answer was lost. */
interface Unsettled<Input, Answer> {
  input: Input;
  /** What it has made, once that has been found. */
  done?: Answer;
}

/** For records that must not be made twice: after a lost answer, the next try first looks for the last one's. */
export function createSingleWrite<Input, Answer>(write: SingleWrite<Input, Answer>) {
  const { send, findDone, isRetry, explainConflict } = write;
  const unsettled = new Set<Unsettled<Input, Answer>>();

  return async (input: Input): Promise<Answer> => {
    for (const earlier of unsettled) {
      if (!isRetry(input, earlier.input)) continue;
      earlier.done ??= await lookAgain(() => findDone(earlier.input));
      if (earlier.done !== undefined) return change(input, earlier);
      unsettled.delete(earlier);
    }
    try {
      return await settleWrite(
        () => send(input),
        () => findDone(input),
      );
    } catch (failure) {
      if (mayHaveArrived(failure) || isServiceFailure(failure)) unsettled.add({ input });
      throw failure;
    }
  };

  /** While the change fails, the record stays in mind, or the next try would make it again. */
  async function change(input: Input, earlier: Unsettled<Input, Answer>): Promise<Answer> {
    const conflict = explainConflict?.(input, earlier.input);
    try {
      if (conflict) throw new Error(conflict);
      const changed = await send(input, earlier.done);
      unsettled.delete(earlier);
      return changed;
    } catch (failure) {
      if (conflict || isNotFound(failure)) unsettled.delete(earlier);
      throw failure;
    }
  }
}

async function lookAgain<Answer>(read: () => Promise<Answer>): Promise<Answer> {
  try {
    return await read();
  } catch (failure) {
    throw new OutcomeUnknown("No answer arrived, so it is not known whether this was done", {
      cause: failure,
    });
  }
}

// What becomes of a write whose answer never arrived. It may have been done, so nobody sends it again blindly.
import { ServiceRefusal } from "../../core/services/takeAnswer.ts";

/** Nothing came back, and reading again could not tell either. Screens say so and offer to look again. */
export class OutcomeUnknown extends Error {
  override readonly name = "OutcomeUnknown";
}

/** The service behind the gateway may still have done its work. */
const GATEWAY_TIMEOUT = 504;

/** Without a connection, or with an answer that breaks off, the browser fails with one of these two. */
export const isAnswerLost = (failure: unknown): boolean =>
  failure instanceof TypeError ||
  failure instanceof SyntaxError ||
  (failure instanceof ServiceRefusal && failure.status === GATEWAY_TIMEOUT);

/**
 * Sends a write. When its answer is lost, `findDone` reads what the write would have answered, or nothing if it
 * was not done; the write then fails as it did, and may be tried again.
 */
export async function settleWrite<Answer>(
  send: () => Promise<Answer>,
  findDone: () => Promise<Answer | undefined>,
): Promise<Answer> {
  try {
    return await send();
  } catch (failure) {
    if (!isAnswerLost(failure)) throw failure;
    const done = await lookAgain(findDone);
    if (done === undefined) throw failure;
    return done;
  }
}

interface SingleWrite<Input, Answer> {
  /** `done` is what an earlier try has made after all: it is to be changed, not made again. */
  send: (input: Input, done?: Answer) => Promise<Answer>;
  findDone: (input: Input) => Promise<Answer | undefined>;
  /** To what the record belongs. Tries for another one have nothing to do with it. */
  getOwner: (input: Input) => string;
}

/** For records that must not be made twice: after a lost answer, the next try first looks for the last one's. */
export function createSingleWrite<Input, Answer>({ send, findDone, getOwner }: SingleWrite<Input, Answer>) {
  const unsettled = new Map<string, Input>();

  return async (input: Input): Promise<Answer> => {
    const owner = getOwner(input);
    const earlier = unsettled.get(owner);
    const done = earlier && (await lookAgain(() => findDone(earlier)));
    unsettled.delete(owner);
    try {
      return await settleWrite(
        () => send(input, done),
        () => findDone(input),
      );
    } catch (failure) {
      if (failure instanceof OutcomeUnknown || isAnswerLost(failure)) unsettled.set(owner, input);
      throw failure;
    }
  };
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

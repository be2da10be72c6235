// Turns a client's {data, error, response} into the answer itself, or into a failure that can be told.
import type { ServiceError } from "../../../contracts/Paths.ts";

/** The call arrived, and the service answered that it will not do it. */
export class ServiceRefusal extends Error {
  readonly status: number;
  readonly code: ServiceError["code"];
  /** What the service said to the person, if anything; the message is for reports. */
  readonly words: string | undefined;
  readonly details: unknown;

  constructor(status: number, { code, err, message, details }: ServiceError) {
    super(message || `The service refused the call with status ${status}`);
    this.words = message;
    this.details = details;
    this.name = "ServiceRefusal";
    this.status = status;
    this.code = err?.code ?? code;
  }
}

/**
 * The service has agreed, but the promised body is missing: a write may well have happened. It is a SyntaxError
 * like an answer that breaks off, so that whoever looks again after the one does so after the other.
 */
export class MissingAnswer extends SyntaxError {
  override readonly name = "MissingAnswer";
}

/** No connection, or a service that is down: the failure says nothing about what was asked. */
export const isUnreachable = (failure: unknown): boolean =>
  failure instanceof TypeError || (failure instanceof ServiceRefusal && failure.status >= 500);

/** The service knows no such record, or none any more. */
export const isNotFound = (failure: unknown): boolean =>
  failure instanceof ServiceRefusal && failure.status === 404;

/** The member lacks the right. */
export const isForbidden = (failure: unknown): boolean =>
  failure instanceof ServiceRefusal && failure.status === 403;

interface ServiceAnswer<Data> {
  data?: Data;
  error?: ServiceError;
  response: Response;
}

/** For a call that promises a body. */
export async function takeBody<Data>(call: Promise<ServiceAnswer<Data>>): Promise<NonNullable<Data>> {
  const body = await takeAnswer(call);
  if (body === undefined || body === null) throw new MissingAnswer("The service has sent an empty answer");
  return body;
}

/** For a call whose answer may be empty, or is not read. */
export async function takeAnswer<Data>(call: Promise<ServiceAnswer<Data>>): Promise<Data> {
  const { data, error, response } = await call;
  // A refusal without a body has no error either, so the status decides.
  if (!response.ok) throw new ServiceRefusal(response.status, error ?? {});
  return data as Data;
}

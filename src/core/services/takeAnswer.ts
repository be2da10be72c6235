// Turns a client's {data, error, response} into the answer itself, or into a failure that can be told.
import type { ServiceError } from "../../../contracts/Paths.ts";

/** The call arrived, and the service answered that it will not do it. */
export class ServiceRefusal extends Error {
  readonly status: number;
  readonly code: ServiceError["code"];

  constructor(status: number, { code, message }: ServiceError) {
    super(message ?? `The service refused the call with status ${status}`);
    this.name = "ServiceRefusal";
    this.status = status;
    this.code = code;
  }
}

interface ServiceAnswer<Data> {
  data?: Data;
  error?: ServiceError;
  response: Response;
}

export async function takeAnswer<Data>(call: Promise<ServiceAnswer<Data>>): Promise<Data> {
  const { data, error, response } = await call;
  // A refusal without a body has no error either, so the status decides.
  if (!response.ok) throw new ServiceRefusal(response.status, error ?? {});
  return data as Data;
}

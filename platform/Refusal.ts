import type { ServiceError } from "../contracts/Paths.ts";

/** Thrown by a handler that will not do what was asked; becomes the answer's status and error body. */
export class Refusal extends Error {
  readonly status: number;
  readonly code: string | number | undefined;
  readonly details: unknown;

  constructor(
    status: number,
    message: string,
    code?: string | number,
    options: ErrorOptions & { details?: unknown } = {},
  ) {
    super(message, options);
    this.status = status;
    this.code = code;
    this.details = options.details;
  }

  get body(): ServiceError {
    return { code: this.code, message: this.message, details: this.details };
  }
}

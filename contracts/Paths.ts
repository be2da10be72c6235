// Turns a service's interface (an address and its calls a line) into the form that the REST client reads.

/** The names between braces in an address: "businessId" and "branchId" of "/b/{businessId}/{branchId}". */
export type ParameterName<Path> = Path extends `${string}{${infer Name}}${infer Rest}`
  ? Name | ParameterName<Rest>
  : never;

/** One call. A missing member is not sent, or not read. */
export interface Call {
  query?: object;
  body?: unknown;
  answer?: unknown;
}

export type Method = "get" | "put" | "post" | "patch" | "delete";

/** What a refused call answers, where it answers anything. */
export interface ServiceError {
  code?: string | number;
  /** Where the bookings service puts the code. */
  err?: { code?: string | number };
  message?: string;
  /** What the person has to know to decide. */
  details?: unknown;
}

type Parameters<Path, C> = (C extends { query: infer Query extends object }
  ? Partial<Query> extends Query
    ? { query?: Query }
    : { query: Query }
  : unknown) &
  ([ParameterName<Path>] extends [never] ? unknown : { path: Record<ParameterName<Path>, string> });

type Operation<Path, C> = {
  parameters: Parameters<Path, C>;
  responses: {
    200: { content: { "application/json": C extends { answer: infer Answer } ? Answer : never } };
    default: { content: { "application/json": ServiceError } };
  };
} & (C extends { body: infer Body } ? { requestBody: { content: { "application/json": Body } } } : unknown);

export type Paths<Service> = {
  [Path in keyof Service]: {
    [M in keyof Service[Path]]: Operation<Path, Service[Path][M]>;
  };
};

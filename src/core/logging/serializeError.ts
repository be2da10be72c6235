import { logger } from "./logger.ts";

const NO_ERROR = "The error object is null or undefined";

type Replacer = (this: unknown, key: string, value: unknown) => unknown;

/** An error as JSON, with its message and stack, which JSON leaves out by itself. */
export function serializeError(error: unknown, replacer?: Replacer, indent?: string | number): string {
  if (error === null || error === undefined) {
    logger.error(NO_ERROR);
    return JSON.stringify({ error: NO_ERROR });
  }
  const read = (name: string) => [name, Reflect.get(Object(error), name)];
  try {
    const properties = Object.getOwnPropertyNames(error).map(read);
    return JSON.stringify(Object.fromEntries(properties), replacer, indent);
  } catch {
    // A property that JSON cannot hold, such as one that leads back to the error, must not cost the rest.
    return JSON.stringify(Object.fromEntries(["message", "stack"].map(read)), undefined, indent);
  }
}

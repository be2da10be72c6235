const NO_ERROR = "The error object is null or undefined";

/** An error as JSON, with its message and stack. It imports nothing, like the page that shows it. */
export function describeError(error: unknown): string {
  if (error === null || error === undefined) return JSON.stringify({ error: NO_ERROR });
  try {
    const names = Object.getOwnPropertyNames(error);
    return JSON.stringify(Object.fromEntries(names.map((name) => [name, Reflect.get(Object(error), name)])));
  } catch {
    return String(error);
  }
}

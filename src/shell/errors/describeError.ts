const NO_ERROR = "The error object is null or undefined";

/** An error as JSON, its message first. It imports nothing, like the page that shows it. */
export function describeError(error: unknown): string {
  if (error === null || error === undefined) return JSON.stringify({ error: NO_ERROR });
  if (typeof error !== "object") return String(error);
  try {
    const names = new Set(["message", ...Object.getOwnPropertyNames(error)]);
    return JSON.stringify(Object.fromEntries([...names].map((name) => [name, Reflect.get(error, name)])));
  } catch {
    return String(error);
  }
}

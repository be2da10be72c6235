/** How browsers say that a page's code did not arrive. */
const CHUNK_LOAD_MESSAGES = [
  "Failed to fetch dynamically imported module",
  "Importing a module script failed",
  "error loading dynamically imported module",
];

export function isChunkLoadError(error: unknown): boolean {
  const { message } = Object(error) as { message?: unknown };
  return CHUNK_LOAD_MESSAGES.some((part) => String(message).includes(part));
}

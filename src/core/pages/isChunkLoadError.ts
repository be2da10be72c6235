/** How browsers say that a page's code did not arrive, and the build tool that its style sheet did not. */
const CHUNK_LOAD_MESSAGES = [
  "Failed to fetch dynamically imported module",
  "Importing a module script failed",
  "error loading dynamically imported module",
  // Where the server answers with its index page.
  "is not a valid JavaScript MIME type",
  "Unable to preload CSS",
];

export function isChunkLoadError(error: unknown): boolean {
  const { message } = Object(error) as { message?: unknown };
  return CHUNK_LOAD_MESSAGES.some((part) => String(message).includes(part));
}

/** The first message in the errors of a form, however deep: a field's own before those of the fields inside it. */
export function getErrorMessages(error: unknown): string | undefined {
  if (typeof error !== "object" || error === null) return undefined;
  if ("message" in error && typeof error.message === "string" && error.message !== "") return error.message;
  for (const [name, part] of Object.entries(error)) {
    // An error leads to the element of its field as well, and from there into the whole page.
    const message = name === "ref" ? undefined : getErrorMessages(part);
    if (message !== undefined) return message;
  }
  return undefined;
}

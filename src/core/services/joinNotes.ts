/** A text to which both may have added. What the colleague has noted comes first. */
export function joinNotes(before = "", stored = "", typed = ""): string {
  if (typed === before) return stored;
  if (!stored || stored === before || typed.includes(stored)) return typed;
  const rest = typed.slice(before.length);
  // "RM 5" that became "RM 50" is a correction, and "0" alone would say nothing.
  const isCorrected = !typed.startsWith(before) || (/\w$/.test(before) && /^\w/.test(rest));
  // The colleague has only added lines below, so the correction holds for those above.
  if (isCorrected && stored.startsWith(`${before}\n`)) return (typed + stored.slice(before.length)).trim();
  if (stored.includes(typed)) return stored;
  const added = isCorrected ? typed : rest.replace(/^[\s.,;]+/, "");
  // Saved again after a lost answer, it stands there already.
  return `${stored}\n`.includes(`\n${added}\n`) ? stored : `${stored}\n${added}`;
}

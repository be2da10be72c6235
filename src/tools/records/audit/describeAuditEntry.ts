import type { TFunction } from "i18next";
import type { AuditEntry } from "../../../../contracts/records/AuditEntry.ts";

/** The sentence around the name of the record. */
interface AuditText {
  before: string;
  /** What leads to the record. */
  linked: string;
  after: string;
}

/** Stands for the name until the sentence is taken apart, so that no name is read as a part of it. */
const NAME = "\u0000";

/** `t` has to know the texts of "audit". An action without a text shows as its key. */
export function describeAuditEntry(t: TFunction<"audit">, entry: AuditEntry): AuditText {
  const { actionKey, resourceLabel = "", newValue } = entry;
  if (!actionKey) return { before: "-", linked: "", after: "" };
  const count = Number.parseInt(String(newValue || 0), 10) || 0;
  const text = t(actionKey, { resourceLabel: NAME, count });
  const [, before = text, linked = "", after = ""] = /^(.*)<1>(.*)<\/1>(.*)$/s.exec(text) ?? [];
  const fill = (part: string) => part.replaceAll(NAME, () => resourceLabel);
  return { before: fill(before), linked: fill(linked), after: fill(after) };
}

/** What the action is called, of no record in particular. */
export const nameAuditAction = (t: TFunction<"audit">, actionKey: string): string =>
  t(actionKey, { resourceLabel: "", count: "" })
    .replaceAll(/<\/?1>/g, "")
    .replaceAll(/\s+/g, " ")
    .trim();

export function writeAuditEntry(t: TFunction<"audit">, entry: AuditEntry): string {
  const { before, linked, after } = describeAuditEntry(t, entry);
  return before + linked + after;
}

/*
 * Checks how audit entries become sentences, links and row keys. The sentences are made with the
 * real English texts, so a change of wording in `audit.json` can fail these tests.
 */
import { createInstance } from "i18next";
import { expect, test } from "vitest";
import audit from "../../../../public/locales/en/audit.json" with { type: "json" };
import { buildAuditResourceLink } from "./auditLinks.ts";
import { describeAuditEntry, nameAuditAction, writeAuditEntry } from "./describeAuditEntry.ts";
import { keyAuditEntries } from "./keyAuditEntries.ts";

/**
 * An instance of its own leaves the shared one of i18next alone. `getFixedT` ties `t` to "audit",
 * so an action key is looked up there without a prefix.
 */
const texts = createInstance();
await texts.init({ lng: "en", resources: { en: { audit } }, interpolation: { escapeValue: false } });
const t = texts.getFixedT("en", "audit");

// The first two names hold what i18next or `replaceAll` would act on: a closing tag, a
// placeholder, `$&` and `$t()`. They must come out unchanged. The imports take their number as
// text or as a number, and a missing one counts as 0. A key without a text comes back as the key.
test.each([
  [
    "a name that looks like markup",
    "customer.update",
    { resourceLabel: "</1><b>x" },
    "Updated customer </1><b>x",
  ],
  [
    "a name with a placeholder",
    "cart.update",
    { resourceLabel: "{{count}} $& $t(x)" },
    "Updated cart {{count}} $& $t(x)",
  ],
  ["an import", "customer.bulk_create", { newValue: "12" }, "Imported 12 customers"],
  ["an import of one", "customer.bulk_create", { newValue: 1 }, "Imported 1 customer"],
  ["an import without a number", "customer.bulk_create", {}, "Imported 0 customers"],
  ["a text without a record", "settings.notification.update", {}, "Updated notification settings"],
  ["an action that is not known", "robot.dance", { resourceLabel: "R2" }, "robot.dance"],
  ["no action", "", {}, "-"],
])("%s reads as it is", (_name, actionKey, entry, text) => {
  expect(writeAuditEntry(t, { actionKey, ...entry })).toBe(text);
});

// The name holds a closing tag itself. It must not end the linked part early, which works because
// the sentence is split before the name is put in.
test("only the name leads to the record, and a filter names the action alone", () => {
  const entry = { actionKey: "customer.note.add", resourceLabel: "</1><b>x" };
  expect(describeAuditEntry(t, entry)).toEqual({
    before: "Added note to customer ",
    linked: "</1><b>x",
    after: "",
  });
  expect(nameAuditAction(t, "booking.cancel")).toBe("Cancelled booking");
  expect(nameAuditAction(t, "customer.bulk_create")).toBe("Imported customers");
});

// A template's id leads to the settings of a branch, and the notification settings ignore the id.
// A cart has no page, and without an id or an action there is no link either.
test.each([
  ["customer.credit.set_balance", "c1", "/customers/details/c1"],
  ["reward_program.update", "r1", expect.stringContaining("/r1")],
  ["blocker.create", "b1", "/appointments/b1/details"],
  ["template.create", "bangsar", "/settings/communications/messageTemplate/bangsar"],
  ["settings.notification.update", "u1", "/settings/account/notifications"],
  ["cart.update", "k1", undefined],
  ["service.update", "", undefined],
  ["", "x", undefined],
])("%s leads to its record", (actionKey, resourceId, link) => {
  expect(buildAuditResourceLink({ actionKey, resourceId })).toEqual(link);
});

// Three equal entries get the same fields with 1, 2 and 3 behind them. Loading more adds numbers
// at the end, so the rows already drawn keep their keys.
test("equal entries have keys of their own, which stay when more are loaded", () => {
  const entry = { userId: "a", timestamp: 1, actionKey: "cart.update" };
  const keys = (count: number) => keyAuditEntries(Array(count).fill(entry)).map(({ key }) => key);
  expect(new Set(keys(3)).size).toBe(3);
  expect(keys(3).slice(0, 2)).toEqual(keys(2));
});

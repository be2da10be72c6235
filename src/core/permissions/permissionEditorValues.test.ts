/*
 * Checks both directions between stored rights and ticked boxes. Stored rights are turned into
 * rows for the general editor and for the member editor, which treat administrators differently,
 * and then single row changes are written back into a set of rights.
 */
import { expect, test } from "vitest";
import type { Permissions } from "../../../contracts/permissions.ts";
import { PERMISSION_EDITOR_GROUPS } from "./PERMISSION_EDITOR_GROUPS.ts";
import {
  applyPermissionEditorChange,
  type PermissionEditorChange,
  toMemberPermissionEditorValues,
  toPermissionEditorValues,
} from "./permissionEditorValues.ts";

/**
 * Mixes switches with levels and leaves out members and commissions, so that absent rights are
 * covered too.
 */
const STORED: Permissions = { pos: true, customers: 2, reporting: 3, report_daily_view: false };
const COMMISSIONS = "commissions.view_comms_value";

test("each right that can be edited is shown as it is stored", () => {
  const values = toPermissionEditorValues(STORED, false);
  // Object.keys follows insertion order, so this also holds the rows to the order of the groups.
  expect(Object.keys(values)).toEqual(
    PERMISSION_EDITOR_GROUPS.flatMap(({ items }) => items.map(({ key }) => key)),
  );
  expect(values).toMatchObject({
    pos: { selectedValues: ["enabled"], isDisabled: false },
    customers: { selectedValues: ["view", "edit"] },
    reporting: { selectedValues: ["view", "edit", "delete"] },
    report_daily_view: { selectedValues: [] },
    members: { selectedValues: [] },
    [COMMISSIONS]: { selectedValues: [] },
  });
});

test("an administrator has every right, and no box to take one away", () => {
  // Administrators get each option that a row offers, whatever is stored, even null. Reporting
  // offers only "view", so it shows one tick here, while the stored level 3 above shows three.
  expect(toPermissionEditorValues(null, true)).toMatchObject({
    members: { selectedValues: ["view", "edit", "delete"], isDisabled: true },
    reporting: { selectedValues: ["view"], isDisabled: true },
    customers_contacts_hide: { selectedValues: ["enabled"], isDisabled: true },
  });
  // The member editor does not fill in rights for an administrator: members stays empty and
  // customers keeps its level 2.
  const tried = toMemberPermissionEditorValues(STORED, true);
  expect(tried).toMatchObject({
    members: { selectedValues: [] },
    customers: { selectedValues: ["view", "edit"] },
  });
  expect(tried[COMMISSIONS]).toEqual({ selectedValues: ["enabled"], isDisabled: true });
  expect(toMemberPermissionEditorValues(STORED, false)[COMMISSIONS]).toEqual({
    selectedValues: [],
    isDisabled: false,
  });
});

// A level row stores its highest tick: "delete edit view" gives 3 in whatever order the words
// come, and "edit" alone gives 2. Reporting rows store 1 for "view", and switches store a boolean.
test.each<[PermissionEditorChange["itemKey"], string, Permissions]>([
  ["customers", "view", { customers: 1 }],
  ["members", "delete edit view", { members: 3 }],
  ["members", "edit", { members: 2 }],
  ["reporting", "", { reporting: 0 }],
  ["reporting_self", "view", { reporting_self: 1 }],
  ["pos", "", { pos: false }],
  ["customers_contacts_hide", "enabled", { customers_contacts_hide: true }],
  [COMMISSIONS, "enabled", { commissions: { view_comms_value: true } }],
])("%s with %o ticked is stored beside the other rights", (itemKey, selected, change) => {
  // Frozen, so a change that wrote into the given rights instead of a copy would throw.
  const stored = Object.freeze({ ...STORED });
  const selectedValues = selected.split(" ");
  expect(applyPermissionEditorChange(stored, { itemKey, selectedValues })).toEqual({ ...STORED, ...change });
});

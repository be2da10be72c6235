// Between a member's rights and the check boxes that edit them.
import { PERMISSION_LEVEL, type Permissions } from "../../../contracts/permissions.ts";
import {
  PERMISSION_EDITOR_GROUPS,
  type PermissionEditorKey,
  type PermissionSelection,
} from "./PERMISSION_EDITOR_GROUPS.ts";

type StoredPermissions = Permissions | null | undefined;

interface EditorRowValue {
  selectedValues: PermissionSelection[];
  isDisabled?: boolean;
}

/**
 * Partial, because rows exist only for the keys that the editor groups list.
 */
export type PermissionEditorValues = Partial<Record<PermissionEditorKey, EditorRowValue>>;

export interface PermissionEditorChange {
  itemKey: PermissionEditorKey;
  /** All that is ticked in the row now. */
  selectedValues: readonly string[];
}

const { NO_ACCESS, VIEW, EDIT, DELETE } = PERMISSION_LEVEL;

/** An administrator has every right, and none of them can be taken away here. */
export function toPermissionEditorValues(
  permissions: StoredPermissions,
  isAdmin: boolean,
): PermissionEditorValues {
  const rows = PERMISSION_EDITOR_GROUPS.flatMap(({ items }) => items).map(({ key, options }) => {
    // An administrator's ticks come from the row's own options and not from a level, so a row
    // never shows a box that it does not offer.
    const selectedValues = isAdmin ? options.map(({ value }) => value) : readSelections(permissions, key);
    return [key, { selectedValues, isDisabled: isAdmin }] as const;
  });
  return Object.fromEntries(rows);
}

/** The rights as they are stored. Only commission values come with being an organisation's administrator. */
export function toMemberPermissionEditorValues(
  permissions: StoredPermissions,
  isOrgAdmin: boolean,
): PermissionEditorValues {
  const rows = PERMISSION_EDITOR_GROUPS.flatMap(({ items }) => items).map(
    ({ key }) => [key, { selectedValues: readSelections(permissions, key) }] as const,
  );
  // This row alone depends on the administrator flag, matching evaluatePermission, which lets
  // organisation administrators see commission values whatever is stored.
  const key = "commissions.view_comms_value";
  const commissionValues: EditorRowValue = {
    selectedValues: isOrgAdmin ? ["enabled"] : readSelections(permissions, key),
    isDisabled: isOrgAdmin,
  };
  // The commission row comes last so that it replaces the one built from the stored rights under
  // the same key.
  return { ...Object.fromEntries(rows), [key]: commissionValues };
}

/**
 * Returns a new object with one right replaced and the others kept. Null or undefined rights
 * spread to nothing, so the result then holds just the changed right.
 */
export function applyPermissionEditorChange(
  permissions: StoredPermissions,
  { itemKey, selectedValues }: PermissionEditorChange,
): Permissions {
  const isEnabled = selectedValues.includes("enabled");
  switch (itemKey) {
    case "commissions.view_comms_value":
      // The inner object is spread as well, or other entries under commissions would be lost.
      return { ...permissions, commissions: { ...permissions?.commissions, view_comms_value: isEnabled } };
    case "pos":
    case "report_daily_view":
    case "customers_contacts_hide":
      return { ...permissions, [itemKey]: isEnabled };
    case "reporting_self":
    case "reporting":
      // Reporting rows know only seen or not seen: a stored 3 becomes 1 once the row is saved with
      // "view" ticked, and 0 without it.
      return { ...permissions, [itemKey]: selectedValues.includes("view") ? VIEW : NO_ACCESS };
    default:
      return { ...permissions, [itemKey]: selectionsToLevel(selectedValues) };
  }
}

/**
 * Levels are cumulative, so 2 ticks both "view" and "edit". Undefined, 0 and numbers outside 1 to
 * 3 tick nothing.
 */
export function levelToSelections(level: number | undefined): PermissionSelection[] {
  switch (level) {
    case VIEW:
      return ["view"];
    case EDIT:
      return ["view", "edit"];
    case DELETE:
      return ["view", "edit", "delete"];
    default:
      return [];
  }
}

/**
 * The highest tick decides and lower ones are implied: "edit" without "view" still gives 2, which
 * levelToSelections shows as both. The checks must therefore run from "delete" downwards.
 */
export function selectionsToLevel(selections: readonly string[]): PERMISSION_LEVEL {
  if (selections.includes("delete")) return DELETE;
  if (selections.includes("edit")) return EDIT;
  return selections.includes("view") ? VIEW : NO_ACCESS;
}

function readSelections(permissions: StoredPermissions, key: PermissionEditorKey): PermissionSelection[] {
  // The commission key is a path into a nested object, not a property of the rights, so it needs
  // its own lookup.
  const value =
    key === "commissions.view_comms_value" ? permissions?.commissions?.view_comms_value : permissions?.[key];
  // The stored type tells levels from switches. A missing right is neither and ends as an empty
  // selection, like false.
  if (typeof value === "number") return levelToSelections(value);
  return value === true ? ["enabled"] : [];
}

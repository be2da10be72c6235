/*
 * Examples of option groups and of a check box with a subsection. The first keeps its changes in
 * state, the others show fixed values. The tests beside it render MemberRights and Subsections, so
 * a change here can break them.
 */
import { useState } from "react";
import type { Permissions } from "../../../contracts/permissions.ts";
import { PERMISSION_EDITOR_GROUPS } from "../../core/permissions/PERMISSION_EDITOR_GROUPS.ts";
import {
  applyPermissionEditorChange,
  toPermissionEditorValues,
} from "../../core/permissions/permissionEditorValues.ts";
import { TextField } from "../fields/TextField.tsx";
import { useSay } from "../gallery/useSay.ts";
import { CheckboxWithSubsection } from "./CheckboxWithSubsection.tsx";
import { OptionGroups } from "./OptionGroups.tsx";

export function MemberRights() {
  // The state holds permissions, not ticks. The ticks are worked out from them at each render, and
  // each change is turned back into permissions.
  const [permissions, setPermissions] = useState<Permissions>({ pos: true, booking_self: 2, customers: 1 });
  return (
    <OptionGroups
      collapsible
      groups={PERMISSION_EDITOR_GROUPS}
      values={toPermissionEditorValues(permissions, false)}
      onChange={(change) => setPermissions(applyPermissionEditorChange(permissions, change))}
    />
  );
}

/**
 * Has no onChange, so a click is reported to nobody and the ticks stay as values gives them.
 */
export function CompactForAnAdministrator() {
  return (
    <OptionGroups
      variant="compact"
      groups={PERMISSION_EDITOR_GROUPS.slice(0, 2)}
      values={toPermissionEditorValues(null, true)}
    />
  );
}

export function Subsections() {
  const say = useSay();
  return (
    <CheckboxWithSubsection
      defaultSelected
      subsection={<TextField label={say("Hours before", "提前小时数", "Jam sebelumnya")} value="24" />}
    >
      {say("Send a reminder", "发送提醒", "Hantar peringatan")}
    </CheckboxWithSubsection>
  );
}

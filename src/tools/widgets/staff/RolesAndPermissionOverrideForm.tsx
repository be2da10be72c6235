/*
 * Edits a copy of the session's evaluated rights and gives the whole copy to the store on submit.
 * Each change is kept together with the session object it began from, and that pair decides
 * whether the edit still counts. The switches, the permission groups and the banner for unsaved
 * changes all read the same form value.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { EvaluatedPermission } from "../../../core/permissions/EvaluatedPermission.ts";
import { PERMISSION_EDITOR_GROUPS } from "../../../core/permissions/PERMISSION_EDITOR_GROUPS.ts";
import {
  applyPermissionEditorChange,
  toMemberPermissionEditorValues,
} from "../../../core/permissions/permissionEditorValues.ts";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { ToggleRow } from "../../../design-system/choices/ToggleRow.tsx";
import { OptionGroups } from "../../../design-system/options/OptionGroups.tsx";
import { Toast } from "../../../design-system/toasts/Toast.tsx";
import { StaffFormButtons } from "./StaffFormButtons.tsx";

/** Lets the session have other rights until it is evaluated again, to see what other members see. */
export function RolesAndPermissionOverrideForm() {
  const { t } = useTranslation();
  const session = useAppStore((state) => state.evaluatedPermission);
  const onSubmit = useAppStore((state) => state.onSubmitRolesPermissionOverride);
  const onReset = useAppStore((state) => state.onResetBusinessModalForm);
  // An edit of rights that the session no longer has counts no more.
  const [edited, setEdited] = useState<{ of: EvaluatedPermission; to: EvaluatedPermission }>();
  // Compared by identity: once the store holds another evaluatedPermission object, the old edit is
  // passed over without an effect to clear it. That also removes the banner after a submit that
  // replaces the object. Switching a right on and off again still leaves a copy, so the banner
  // stays.
  const form = edited?.of === session ? edited.to : session;
  // Builds on the form and not on the session, so edits add up: isOrgAdmin followed by
  // isBranchAdmin keeps both.
  const change = (changes: Partial<EvaluatedPermission>) =>
    setEdited({ of: session, to: { ...form, ...changes } });

  // Serves the banner and the footer alike. It drops the local edit and also runs the store's
  // reset, the same one that MerchantAccountOverrideForm calls.
  function reset() {
    setEdited(undefined);
    onReset();
  }

  return (
    <>
      {form !== session && (
        <Toast
          hideClose
          variant="banner"
          toastId="unsaved-roles"
          color="brand"
          title={t("UnsavedChanges")}
          moreActions={<IconButton onPress={reset}>{t("Reset")}</IconButton>}
        >
          {t("PleaseSaveTheChanges")}
        </Toast>
      )}
      <ToggleRow
        label={t("OrganisationAdmin")}
        isSelected={form.isOrgAdmin}
        onChange={(isOrgAdmin) => change({ isOrgAdmin })}
      />
      <ToggleRow
        label={t("BranchAdmin")}
        isSelected={form.isBranchAdmin}
        onChange={(isBranchAdmin) => change({ isBranchAdmin })}
      />
      <OptionGroups
        groups={PERMISSION_EDITOR_GROUPS}
        values={toMemberPermissionEditorValues(form.permissions ?? {}, form.isOrgAdmin)}
        onChange={(changed) =>
          change({ permissions: applyPermissionEditorChange(form.permissions ?? {}, changed) })
        }
      />
      <StaffFormButtons submitLabel={t("Submit")} onReset={reset} onSubmit={() => onSubmit(form)} />
    </>
  );
}

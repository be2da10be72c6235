/*
 * Shows the status of a form, with one handler to fill it and one to view it, both opening the
 * same dialog. Which handlers are given depends on the templates. The dialog is mounted only while
 * it is open and gets this field's own props.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { SmartFormTemplate } from "../../../../../contracts/records/SmartForm.ts";
import { FillableField } from "../../../../design-system/files/FillableField.tsx";
import { loadDialog } from "../../../../design-system/overlays/loadDialog.tsx";
import { isTemplateConfigured } from "../../../records/forms/smartFormTemplates.ts";
import type { FillSmartFormDialogProps } from "./FillSmartFormDialog.tsx";

/**
 * The dynamic import keeps the dialog's code out of this module; the import above brings in its
 * type alone.
 */
const FillSmartFormDialog = loadDialog(
  async () => (await import("./FillSmartFormDialog.tsx")).FillSmartFormDialog,
);

export interface SmartFormAttributeFieldProps extends Omit<FillSmartFormDialogProps, "template" | "onClose"> {
  template: Partial<SmartFormTemplate> | undefined;
  optional?: boolean;
  errorMessage?: string | undefined;
}

/** How far a form has got, and the way into it. */
export function SmartFormAttributeField(props: SmartFormAttributeFieldProps) {
  // An empty object stands in for a missing template. It is passed to the dialog after the spread
  // props, so it replaces the undefined in them.
  const { label, value, optional, errorMessage, template = {} } = props;
  const { t } = useTranslation();
  const [isOpen, setOpen] = useState(false);
  const isConfigured = isTemplateConfigured(template);
  const open = () => setOpen(true);
  // Filling needs the attribute's template, while viewing is also possible with the one kept in
  // the value.
  return (
    <>
      <FillableField
        label={optional ? `${label} (${t("Optional")})` : label}
        status={value.status ?? "empty"}
        placeholder={isConfigured ? undefined : t("NoTemplateConfigured")}
        fillButtonLabel={t("FillForm")}
        viewButtonLabel={t("ViewForm")}
        onFillClick={isConfigured ? open : undefined}
        onViewClick={isConfigured || isTemplateConfigured(value.template) ? open : undefined}
        errorMessage={errorMessage}
      />
      {isOpen && <FillSmartFormDialog {...props} template={template} onClose={() => setOpen(false)} />}
    </>
  );
}

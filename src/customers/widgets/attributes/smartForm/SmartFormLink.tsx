/*
 * Offers a link that opens a filled form in a reading dialog, loaded by a dynamic import. The
 * check for whether a form is filled stands beside it, so that callers can choose something else
 * to show before they draw the link.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type {
  SmartFormAttributeValue,
  SmartFormTemplate,
} from "../../../../../contracts/records/SmartForm.ts";
import { LinkButton } from "../../../../design-system/buttons/LinkButton.tsx";
import { loadDialog } from "../../../../design-system/overlays/loadDialog.tsx";
import { isTemplateConfigured } from "../../../records/forms/smartFormTemplates.ts";

const ViewSmartFormDialog = loadDialog(
  async () => (await import("./ViewSmartFormDialog.tsx")).ViewSmartFormDialog,
);

export interface SmartFormLinkProps {
  /** Of the attribute. */
  label: string;
  value: SmartFormAttributeValue;
  template: Partial<SmartFormTemplate> | undefined;
}

/**
 * Both parts are needed: a "draft" with an empty list of annotations is not filled.
 */
export const isSmartFormFilled = ({ status, annotations }: SmartFormAttributeValue): boolean =>
  Boolean(status && annotations?.length);

/** Opens a filled form to read. */
export function SmartFormLink({ label, value, template }: SmartFormLinkProps) {
  const { t } = useTranslation();
  const [isOpen, setOpen] = useState(false);
  // The answer's own template goes first, so that it is read on the document it was given on. The
  // other one is used only where the answer has none.
  const given = value.template ?? template;
  return (
    <>
      <LinkButton $linkVariant="with-arrow" $removePaddings onPress={() => setOpen(true)}>
        {t("ViewDocument")}
      </LinkButton>
      {isOpen && given && isTemplateConfigured(given) && (
        <ViewSmartFormDialog label={label} value={value} template={given} onClose={() => setOpen(false)} />
      )}
    </>
  );
}

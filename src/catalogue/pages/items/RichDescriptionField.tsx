/*
 * Binds the rich text editor to the description of the item in the surrounding form.
 */
import { useTranslation } from "react-i18next";
import type { CatalogueItem } from "../../../../contracts/records/CatalogueItem.ts";
import { RichTextEditor } from "../../../design-system/editor/RichTextEditor.tsx";
import { useField } from "../../../design-system/forms/useField.ts";

export function RichDescriptionField({ placeholder }: { placeholder: string }) {
  const { t } = useTranslation();
  // A disabled field is handed to the editor as readonly, the one form state besides the value
  // that is passed on.
  const { value, onChange, isDisabled } = useField<CatalogueItem, "description">("description");
  return (
    <RichTextEditor
      optional
      label={t("Description")}
      placeholder={placeholder}
      value={value}
      readonly={isDisabled}
      onChange={onChange}
    />
  );
}

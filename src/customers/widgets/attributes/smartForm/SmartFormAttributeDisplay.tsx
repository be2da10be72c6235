/*
 * Reads the stored value as a form and shows a link to it, or a greyed text where the status or
 * the annotations are missing. The attribute's template goes along for a value that carries none
 * of its own.
 */
import { useTranslation } from "react-i18next";
import type { FilledAttribute } from "../../../../../contracts/records/CustomerHistoryEntry.ts";
import { Text } from "../../../../design-system/typography/Text.tsx";
import { readSmartFormValue } from "../../../records/forms/readSmartFormValue.ts";
import { isSmartFormFilled, SmartFormLink } from "./SmartFormLink.tsx";

/** The way to a filled form, or that it is not filled. */
export function SmartFormAttributeDisplay({ attribute, value }: FilledAttribute) {
  const { t } = useTranslation();
  const form = readSmartFormValue(value);
  if (!isSmartFormFilled(form)) return <Text $colorTheme="disabled">{t("NoFormData")}</Text>;
  return <SmartFormLink label={attribute.label} value={form} template={attribute.smartFormTemplate} />;
}

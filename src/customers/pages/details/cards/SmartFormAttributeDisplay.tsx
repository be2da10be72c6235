/*
 * Turns the raw value of a form attribute into a link to the form, or into a short text if nothing
 * was filled in.
 */
import { useTranslation } from "react-i18next";
import { Text } from "../../../../design-system/typography/Text.tsx";
import { readSmartFormValue } from "../../../widgets/attributes/smartForm/readSmartFormValue.ts";
import { isSmartFormFilled, SmartFormLink } from "../../../widgets/attributes/smartForm/SmartFormLink.tsx";
import type { FilledAttribute } from "./useFilledAttributes.ts";

/** The way to a filled form, or that it is not filled. */
export function SmartFormAttributeDisplay({ attribute, value }: FilledAttribute) {
  const { t } = useTranslation();
  const form = readSmartFormValue(value);
  // Checked on the value as read, not on the raw one, so the link is only drawn for a form with
  // content.
  if (!isSmartFormFilled(form)) return <Text $colorTheme="disabled">{t("NoFormData")}</Text>;
  return <SmartFormLink label={attribute.label} value={form} template={attribute.smartFormTemplate} />;
}

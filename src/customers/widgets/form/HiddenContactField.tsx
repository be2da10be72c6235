import { useTranslation } from "react-i18next";
import { TextField } from "../../../design-system/fields/TextField.tsx";

/** In place of a contact that the member may neither see nor change. */
export function HiddenContactField({ label, contact }: { label: string; contact: string }) {
  const { t } = useTranslation();
  return (
    <TextField isDisabled fullWidth label={label} value={contact} description={t("ContactHiddenFromYou")} />
  );
}

import { useTranslation } from "react-i18next";
import { HorizontalDivider } from "../../../../../design-system/layout/HorizontalDivider.tsx";
import { Stack } from "../../../../../design-system/layout/Stack.tsx";
import { DialogRow } from "./DialogRow.tsx";

export function TermsConditionsPanel() {
  const { t } = useTranslation();
  return (
    <Stack>
      <DialogRow title={t("BookingPolicy")} description={t("BookingPolicyDesc")} modalId="bookingPolicy" />
      <HorizontalDivider />
      <DialogRow
        title={t("DataPrivacyNotice")}
        description={t("DataPrivacyDesc")}
        modalId="dataPrivacyNotice"
      />
    </Stack>
  );
}

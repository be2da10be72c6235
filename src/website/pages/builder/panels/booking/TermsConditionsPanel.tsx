/*
 * Lists the two texts that customers agree to, as rows that open their dialogs. Titles and
 * descriptions come from the same policy constants that the dialogs use, so a row and its dialog
 * cannot differ. The `modalId` has to be the one whose dialog edits that policy.
 */
import { useTranslation } from "react-i18next";
import { HorizontalDivider } from "../../../../../design-system/layout/HorizontalDivider.tsx";
import { Stack } from "../../../../../design-system/layout/Stack.tsx";
import { BOOKING_POLICY, DATA_PRIVACY } from "../../../../records/POLICIES.ts";
import { DialogRow } from "./DialogRow.tsx";

export function TermsConditionsPanel() {
  const { t } = useTranslation();
  return (
    <Stack>
      <DialogRow
        title={t(BOOKING_POLICY.i18nTitle)}
        description={t(BOOKING_POLICY.i18nDescription)}
        modalId="bookingPolicy"
      />
      <HorizontalDivider />
      <DialogRow
        title={t(DATA_PRIVACY.i18nTitle)}
        description={t(DATA_PRIVACY.i18nDescription)}
        modalId="dataPrivacyNotice"
      />
    </Stack>
  );
}

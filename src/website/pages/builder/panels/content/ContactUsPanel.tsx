/*
 * Edits the contact section: a map switch, shown as on until it is set, with the social links
 * below it. The switch writes to the "contact-us" data, while the links panel works on a different
 * part of the settings.
 */
import { useTranslation } from "react-i18next";
import { ToggleRow } from "../../../../../design-system/choices/ToggleRow.tsx";
import { Stack } from "../../../../../design-system/layout/Stack.tsx";
import { useLandingPageWidget } from "../useLandingPageWidget.ts";
import { SocialLinksPanel } from "./SocialLinksPanel.tsx";

export function ContactUsPanel() {
  const { t } = useTranslation();
  const { data, changeData } = useLandingPageWidget("contact-us");
  return (
    <Stack>
      <ToggleRow
        label={t("ShowGoogleMap")}
        isSelected={data.showGoogleMap ?? true}
        onChange={(showGoogleMap) => changeData((old) => ({ ...old, showGoogleMap }))}
      />
      <SocialLinksPanel />
    </Stack>
  );
}

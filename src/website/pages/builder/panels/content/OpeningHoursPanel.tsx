/*
 * A single switch for the "opening-hours" section, shown as off until it is set; enabled is all it
 * writes, so an edit replaces the data whole.
 */
import { useTranslation } from "react-i18next";
import { ToggleRow } from "../../../../../design-system/choices/ToggleRow.tsx";
import { useLandingPageWidget } from "../useLandingPageWidget.ts";

export function OpeningHoursPanel() {
  const { t } = useTranslation();
  const { data, changeData } = useLandingPageWidget("opening-hours");
  return (
    <ToggleRow
      label={t("ShowBranchOpeningHours")}
      isSelected={data.enabled ?? false}
      onChange={(enabled) => changeData(() => ({ enabled }))}
    />
  );
}

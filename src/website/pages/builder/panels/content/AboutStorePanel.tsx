/*
 * Edits the store section of the landing page: three switches for what it shows, and a notice that
 * the store is closed for a while. Every control writes through changeData with an updater that
 * starts from the old data, so one edit leaves the other fields as they were. The notice is
 * normalised when it is read for display and again when it is changed, and its fields are drawn
 * only while it is enabled. Faults in it are shown beside the fields but hold back no edit here.
 */
import { useTranslation } from "react-i18next";
import type { ClosureNotice } from "../../../../../../contracts/records/LandingPageWidget.ts";
import { ToggleRow } from "../../../../../design-system/choices/ToggleRow.tsx";
import { DateStringPicker } from "../../../../../design-system/dates/DateStringPicker.tsx";
import { TextAreaField } from "../../../../../design-system/fields/TextAreaField.tsx";
import { Stack } from "../../../../../design-system/layout/Stack.tsx";
import { normaliseClosureNotice } from "../panelValues.ts";
import { useLandingPageWidget } from "../useLandingPageWidget.ts";
import { findClosureFaults } from "./findClosureFaults.ts";

/**
 * Counted in UTF-16 units, since both slice and length work in those.
 */
const LONGEST_REASON = 500;

/**
 * The const assertion keeps each field name a literal type, so data[field] is checked against the
 * data of the widget.
 */
const SWITCHES = [
  { field: "showStoreButton", i18nLabel: "ShowOurStoreButton" },
  { field: "showOpeningHours", i18nLabel: "ShowOpeningHours" },
  { field: "showGoogleMap", i18nLabel: "ShowGoogleMap" },
] as const;

/** What the section about the store shows, and whether it is closed for a while. */
export function AboutStorePanel() {
  const { t } = useTranslation();
  const { data, changeData } = useLandingPageWidget("about-store");
  const notice = normaliseClosureNotice(data.closureNotice);
  // Merges into the notice handed in as old, not the one from this render, so an edit does not
  // bring back values that have changed since.
  const changeNotice = (change: Partial<ClosureNotice>) =>
    changeData((old) => ({
      ...old,
      closureNotice: { ...normaliseClosureNotice(old.closureNotice), ...change },
    }));
  // A switch whose field is unset is shown as on. That default is only displayed: the data gets a
  // value once the switch is pressed.
  return (
    <Stack>
      {SWITCHES.map(({ field, i18nLabel }) => (
        <ToggleRow
          key={field}
          label={t(i18nLabel)}
          isSelected={data[field] ?? true}
          onChange={(isOn) => changeData((old) => ({ ...old, [field]: isOn }))}
        />
      ))}
      <ToggleRow
        label={t("EnableClosureNotice")}
        description={t("ClosureNoticeHelpText")}
        isSelected={notice.enabled}
        onChange={(enabled) => changeNotice({ enabled })}
      />
      {notice.enabled && <ClosureFields notice={notice} changeNotice={changeNotice} />}
    </Stack>
  );
}

interface ClosureFieldsProps {
  notice: ClosureNotice;
  changeNotice(change: Partial<ClosureNotice>): void;
}

/**
 * Faults are worked out afresh from the notice on each render. A pasted reason of 600 characters
 * is cut to 500 before it is written, so the counter then reads 500/500.
 */
function ClosureFields({ notice, changeNotice }: ClosureFieldsProps) {
  const { t } = useTranslation();
  const faults = findClosureFaults(notice);
  return (
    <>
      <DateStringPicker
        fullWidth
        label={t("ClosureStartDate")}
        value={notice.startDate}
        onChange={(startDate) => changeNotice({ startDate })}
        errorMessage={faults.startDate && t(faults.startDate)}
      />
      <DateStringPicker
        fullWidth
        optional
        label={t("ClosureEndDate")}
        value={notice.endDate}
        onChange={(endDate) => changeNotice({ endDate })}
        errorMessage={faults.endDate && t(faults.endDate)}
      />
      <TextAreaField
        fullWidth
        label={t("ClosureReason")}
        placeholder={t("ClosureReasonPlaceholder")}
        description={`${notice.reason.length}/${LONGEST_REASON}`}
        value={notice.reason}
        onChange={(reason) => changeNotice({ reason: reason.slice(0, LONGEST_REASON) })}
        errorMessage={faults.reason && t(faults.reason)}
      />
    </>
  );
}

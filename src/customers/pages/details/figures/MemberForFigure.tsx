/*
 * Shows how long ago the customer signed up, with the exact date in a popover. Both texts come
 * from the same timestamp, and each has its own answer when there is none.
 */
import { useTranslation } from "react-i18next";
import { DATE_FORMAT } from "../../../../core/time/DATE_FORMAT.ts";
import { formatDistanceFromNow } from "../../../../core/time/timeTexts.ts";
import { useDateLanguage } from "../../../../core/time/useDateLanguage.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { InfoPopover } from "../../../../design-system/display/InfoPopover.tsx";
import { LabelledValue } from "../../../../design-system/display/values/LabelledValue.tsx";
import { useCustomerDetails } from "../useCustomerDetails.ts";

export function MemberForFigure() {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  const locale = useDateLanguage();
  const { customer, isLoading } = useCustomerDetails();
  const timestamp = customer?.signedUpDate;
  // Without a sign-up date this is "", which is falsy, so the popover is left out instead of
  // reading "joined on" nothing. The distance then shows its fallback text.
  const date = timestamp ? formatTime({ timestamp, format: DATE_FORMAT.FRIENDLY_DATE }) : "";
  return (
    <LabelledValue
      variant="emphasis"
      label={t("MemberFor")}
      hotspot={date && <InfoPopover description={t("JoinedOn", { date })} />}
      isFetching={isLoading}
    >
      {formatDistanceFromNow({ timestamp, locale, fallback: t("NotAvailable") })}
    </LabelledValue>
  );
}

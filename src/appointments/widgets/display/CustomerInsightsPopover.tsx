/*
 * Shows a customer's lifetime spending, time since signing up, remarks and custom attributes in a
 * small panel. Two readings feed it. Until the customer record is there, the panel shows just a
 * failure, a notice of no data or a skeleton. The attribute configuration holds up its own section
 * alone, so the rest can be read meanwhile.
 */
import { useQuery } from "@tanstack/react-query";
import clsx from "clsx";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ATTRIBUTE_FIELD_TYPE } from "../../../../contracts/customers.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { formatDistanceFromNow } from "../../../core/time/timeTexts.ts";
import { useDateLanguage } from "../../../core/time/useDateLanguage.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { listActiveAttributes, listAttributeTexts } from "../../../customers/records/attributeValues.ts";
import { describeCustomerQuery } from "../../../customers/records/customerQuery.ts";
import { useCustomerAttributeConfig } from "../../../customers/records/useCustomerAttributeConfig.ts";
import { CustomAttributeValueView } from "../../../customers/widgets/attributes/CustomAttributeValueView.tsx";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import styles from "./display.module.css";

export interface CustomerInsightsPopoverProps {
  customerId: string;
  /**
   * Without it the panel has no profile button.
   */
  href?: string | undefined;
}

/**
 * `URL` hides the global constructor of the same name throughout this module.
 */
const { URL, TEXT } = ATTRIBUTE_FIELD_TYPE;

export function CustomerInsightsPopover({ customerId, href }: CustomerInsightsPopoverProps) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const locale = useDateLanguage();
  const { formatTime } = useTimeZone();
  const { business } = useAppContext();
  // The list of recent customers knows names, but not what anybody has spent.
  const reading = useQuery(describeCustomerQuery(business?.businessId, customerId));
  const { data: customer } = reading;
  // Called ahead of the early return because hooks must run in the same order on every render. It
  // also lets this reading start without waiting for the customer.
  const fields = useCustomerAttributeConfig(business?.businessId);
  // `null` is a reading that found no data and gets a text. Undefined means that nothing has
  // arrived, so the failure or the skeleton shows.
  if (!customer) {
    return (
      <div className={styles.insights}>
        <ReadingFailure failure={reading.error} onRetry={reading.refetch} />
        {customer === null && <Text $colorTheme="subtle">{t("NoDataAvailable")}</Text>}
        {reading.isPending && <Skeleton skeletonMinHeight={96} />}
      </div>
    );
  }

  const { totalSpentLifeTime, signedUpDate: timestamp, note, customAttributes } = customer;
  // An unset `showInTooltip` counts as shown; just an explicit `false` hides the attribute.
  const shown = listActiveAttributes(fields.attributes).filter(
    ({ showInTooltip }) => showInTooltip !== false,
  );
  // The values are texts from here on, so the view below is told `TEXT` for each type except
  // `URL`.
  const filled = listAttributeTexts(shown, customAttributes, t);
  const unknown = t("NotAvailable");
  // Without a sign-up date, this and the distance shown above it both use the "NotAvailable" text.
  // A missing total, by contrast, is shown as 0.
  const date = timestamp ? formatTime({ timestamp, format: DATE_FORMAT.LEGACY_DATE }) : unknown;
  // The `wide` class counts filled attributes and the note, not the two fixed entries: one
  // attribute with a note makes 1 + 1 = 2 and widens the panel, one attribute alone does not.
  return (
    <div className={clsx(styles.insights, filled.length + (note ? 1 : 0) >= 2 && styles.wide)}>
      <Insight label={t("LifetimeValue")}>
        <Text $preset="h5">{formatMoney(totalSpentLifeTime ?? 0, business?.currency)}</Text>
      </Insight>
      <Insight label={t("MemberFor")}>
        <Text $preset="h5">{formatDistanceFromNow({ timestamp, locale, fallback: unknown })}</Text>
        <Text $preset="pSmall" $colorTheme="subtle">
          {t("JoinedOn", { date })}
        </Text>
      </Insight>
      {note && (
        <Insight label={t("Remarks")}>
          <Text $clampTextRow={3}>{note}</Text>
        </Insight>
      )}
      {filled.map(({ attributeId, label, fieldType, text }) => (
        <Insight key={attributeId} label={label}>
          <CustomAttributeValueView fieldType={fieldType === URL ? URL : TEXT} value={text} />
        </Insight>
      ))}
      {!fields.attributeConfig && (
        <Insight label={t("CustomAttributes")}>
          <ReadingFailure failure={fields.error} onRetry={fields.refetch} />
          {!fields.error && <Skeleton size="xlarge" />}
        </Insight>
      )}
      {href && (
        <Button
          $size="small"
          iconName="external"
          className={styles.whole}
          onPress={() => void navigate(href)}
        >
          {t("Profile")}
        </Button>
      )}
    </div>
  );
}

/**
 * Defined below its user, which works because it is first read when the popover renders, after the
 * module has loaded.
 */
const Insight = ({ label, children }: { label: string; children: ReactNode }) => (
  <div>
    <Text $preset="pSmall" $colorTheme="subtle">
      {label}
    </Text>
    {children}
  </div>
);

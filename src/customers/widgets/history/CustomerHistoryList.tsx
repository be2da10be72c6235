/*
 * Draws the history as full entries, each with its actor, its time and its whole text. The rows
 * come ready from useHistoryRows, and HistoryEntryText lays out the parts of each text. The ref
 * from the same hook sits on an empty element after the last row, so it marks the end of what is
 * drawn.
 */
import { useTranslation } from "react-i18next";
import { buildPaymentDetailsLink } from "../../../core/addresses/recordLinks.ts";
import { ColoredList } from "../../../design-system/display/ColoredList.tsx";
import { Link } from "../../../design-system/links/Link.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { formatPaymentId } from "../../../payments/records/paymentTexts.ts";
import { FilledAttributeValue } from "../attributes/FilledAttributeValue.tsx";
import type { HistoryText } from "./HistoryText.ts";
import styles from "./history.module.css";
import { type CustomerHistoryProps, useHistoryRows } from "./useHistoryRows.ts";

/** What happened to a customer, told in full. */
export function CustomerHistoryList(props: CustomerHistoryProps) {
  const { rows, endRef } = useHistoryRows(props);
  return (
    <div>
      <ColoredList
        items={rows.map(({ id, actor, time, text }) => (
          <div key={id} className={styles.entry}>
            <div className={styles.head}>
              <Text $preset="h5">{actor}</Text>
              <Text $preset="pSmall" $colorTheme="subtle">
                {time}
              </Text>
            </div>
            <HistoryEntryText {...text} />
          </div>
        ))}
      />
      <div ref={endRef} />
    </div>
  );
}

/**
 * Each part is left out when it is missing: older entries of a known action bring lines without a
 * title, unknown ones a title without lines. The lines are one text joined by line breaks, so
 * showing them one below the other depends on styling that keeps white space.
 */
function HistoryEntryText({ title, lines, paymentId, attributes }: HistoryText) {
  const { t } = useTranslation();
  return (
    <>
      {title && <Text className={styles.title}>{title}</Text>}
      {lines.length > 0 && <Text className={styles.lines}>{lines.join("\n")}</Text>}
      {attributes?.map((filled) => (
        <FilledAttributeValue key={filled.attribute.attributeId} {...filled} />
      ))}
      {paymentId && (
        <Text>
          {t("GoToPayment")}:{" "}
          <Link size="small" inline external href={buildPaymentDetailsLink({ id: paymentId })}>
            {formatPaymentId(paymentId)}
          </Link>
        </Text>
      )}
    </>
  );
}

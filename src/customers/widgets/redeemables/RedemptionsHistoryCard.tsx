/*
 * Lists the history of one credit or voucher, or says that there is none. The same list is built
 * once and then framed in one of two ways, as a card of its own or as a section of something
 * larger.
 */
import { useTranslation } from "react-i18next";
import type { CustomerCredit, CustomerVoucher } from "../../../../contracts/records/Redeemables.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { ColoredList } from "../../../design-system/display/ColoredList.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { SectionHeader } from "../../../design-system/typography/SectionHeader.tsx";
import { RedemptionsHistoryEntry } from "./RedemptionsHistoryEntry.tsx";
import styles from "./redeemables.module.css";

export interface RedemptionsHistoryCardProps {
  customerCredit?: CustomerCredit | undefined;
  customerVoucher?: CustomerVoucher | undefined;
  /** Stands under a heading, as a part of something else. */
  hideCard?: boolean;
}

export function RedemptionsHistoryCard({
  customerCredit,
  customerVoucher,
  hideCard,
}: RedemptionsHistoryCardProps) {
  const { t } = useTranslation();
  // The credit's history goes first and the voucher's is read only if that is missing. With
  // neither, the empty list leads to the empty message.
  const history = customerCredit?.history ?? customerVoucher?.history ?? [];
  const list =
    history.length === 0 ? (
      <EmptyState>{t("NoRedemptionsHistory")}</EmptyState>
    ) : (
      <ColoredList
        color="brand"
        items={Object.entries(history).map(([key, entry]) => (
          <RedemptionsHistoryEntry key={key} entry={entry} />
        ))}
      />
    );
  // Without hideCard the list gets its own card, so a caller has to ask for the plain section.
  if (!hideCard) return <Card header={t("RedemptionsHistory")}>{list}</Card>;
  return (
    <section className={styles.section}>
      <SectionHeader $preset="h4">{t("RedemptionsHistory")}</SectionHeader>
      {list}
    </section>
  );
}

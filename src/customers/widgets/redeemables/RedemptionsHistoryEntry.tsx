/*
 * Draws one entry of a redeemable's history: who made the change and when, then one line per item
 * and one for the balance. The action decides the wording of the item lines and whether a button
 * leads to the payment. Lines are first gathered as plain text with an optional change, and drawn
 * together afterwards.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { RedeemableHistoryEntry } from "../../../../contracts/records/Redeemables.ts";
import { getMemberName } from "../../../../rules/getMemberName.ts";
import { buildPaymentDetailsLink } from "../../../core/addresses/recordLinks.ts";
import { formatAmount } from "../../../core/money/formatMoney.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { InlineText } from "../../../design-system/typography/InlineText.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { translateItemName } from "../../../payments/records/paymentTexts.ts";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { useMembers } from "../../../team/records/useMembers.ts";
import styles from "./redeemables.module.css";

export interface RedemptionsHistoryEntryProps {
  entry: RedeemableHistoryEntry;
}

/**
 * Actions that get a button to their payment, provided that the entry has a paymentId as well.
 */
const AT_THE_TILL = ["redemption", "redemption-retry-fix", "refund"];

/** Who did what to a package or a voucher, and when. */
export function RedemptionsHistoryEntry({ entry }: RedemptionsHistoryEntryProps) {
  // An entry without items is treated as having none, so one that only changes the balance still
  // works.
  const { action, items = [], old_balance, new_balance, paymentId, updatedAt, updatedBy } = entry;
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { formatTime } = useTimeZone();
  const member = useMembers().getMemberById(updatedBy);
  const currency = useBusinessCurrency();

  // Turns one item into a line. A count that is missing is taken as 0.
  function describe({ itemName: name, old_count = 0, new_count = 0 }: (typeof items)[number]) {
    const itemName = translateItemName(name);
    // What was used up: going from 5 to 3 gives 2, and the change reads "(5 → 3)".
    const count = old_count - new_count;
    const change = `(${old_count} → ${new_count})`;
    switch (action) {
      case "create":
        // Uses new_count and shows no change, since something added from 0 to 5 should read 5,
        // while count would be -5.
        return { text: t("AddedItemMessage", { count: new_count, itemName }) };
      case "redemption":
      case "redemption-retry-fix":
        return { text: t("RedeemingMessagee", { count, itemName }), change };
      case "refund":
        return { text: `${t("Refund")} ${count} ${name ? itemName : t("Redeem2")}`, change };
      case "edit":
        return { text: `${itemName}:`, change };
      // Any other action gets no item lines. Its name, time and balance are still shown.
      default:
        return undefined;
    }
  }

  // The empty array makes flatMap drop the items that have no description, so the lines hold no
  // undefined.
  const lines = items.flatMap((item) => describe(item) ?? []);
  // Compared with undefined and not tested for truth, so that a balance that fell to 0 still gets
  // its line.
  if (new_balance !== undefined) {
    const [before, after] = [old_balance, new_balance].map((amount) => formatAmount(amount, currency));
    lines.push({ text: `${t("CreditBalance")}:`, change: `(${before} → ${after})` });
  }

  return (
    <div className={styles.entry}>
      <div className={styles.title}>
        <Text $preset="h5">{getMemberName(member)}</Text>
        <Text $preset="subtitle">
          {formatTime({ timestamp: updatedAt, format: DATE_FORMAT.FRIENDLY_DATE_TIME })}
        </Text>
      </div>
      {action === "redemption-retry-fix" && (
        <Text $preset="subtitle">
          <em>{t("SystemDataPatch")}</em>
        </Text>
      )}
      {action === "edit" && <Text>{items.length > 0 ? `${t("Overwrite")}:` : t("Overwrite")}</Text>}
      {Object.entries(lines).map(([key, { text, change }]) => (
        <Text key={key} className={styles.line}>
          <span>{text}</span>
          {change && <InlineText $preset="subtitle">{change}</InlineText>}
        </Text>
      ))}
      {paymentId && AT_THE_TILL.includes(action) && (
        <Button $size="small" onPress={() => void navigate(buildPaymentDetailsLink({ id: paymentId }))}>
          {t("GoToPagee", { page: t("Payment") })}
        </Button>
      )}
    </div>
  );
}

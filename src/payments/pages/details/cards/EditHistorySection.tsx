/*
 * Lists the recorded edits of a payment, oldest first. EditHistorySection sorts the audit entries
 * and renders an Entry for each; Entry names the editor and the day, then writes every changed
 * field with its old and new value. Raw values become readable through lookups of members, reward
 * programs and payment methods, and fall back to the raw text where a lookup finds nothing.
 */
import { useTranslation } from "react-i18next";
import type { Payment, PaymentAuditEntry } from "../../../../../contracts/records/Payment.ts";
import { getMemberName } from "../../../../../rules/getMemberName.ts";
import { useRewardPrograms } from "../../../../catalogue/records/useRewardPrograms.ts";
import { DATE_FORMAT } from "../../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { ColoredList } from "../../../../design-system/display/ColoredList.tsx";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { Text } from "../../../../design-system/typography/Text.tsx";
import { useMembers } from "../../../../team/records/useMembers.ts";
import { useNamePaymentMethod } from "../../../records/useNamePaymentMethod.ts";
import { SectionCard } from "../SectionCard.tsx";

/**
 * Attributes missing here are still listed, under their raw attribute name.
 */
const AUDIT_FIELD_LABELS = new Map<string, string>([
  ["createdAt", "PaymentDate"],
  ["note", "Notes"],
  ["privateNote", "PrivateNote"],
  ["termsNConditions", "TermsAndConditions"],
  ["paymentMode", "PaymentMethod"],
  ["rewardProgramId", "RewardProgram"],
  ["status", "Status"],
]);

export function EditHistorySection({ payment: { audit = [] } }: { payment: Payment }) {
  const { t } = useTranslation();
  if (audit.length === 0) return null;
  // toSorted returns a copy, so the payment's own array keeps its order. An entry without a time
  // counts as 0 and comes first: times 500, none, 200 end up as none, 200, 500.
  const entries = audit.toSorted((one, other) => (one.updatedAt ?? 0) - (other.updatedAt ?? 0));
  return (
    <SectionCard title={t("EditHistory")} iconName="history" description={t("EditHistoryDesc")}>
      <ColoredList items={[...entries.entries()].map(([place, entry]) => <Entry key={place} {...entry} />)} />
    </SectionCard>
  );
}

function Entry({ updatedAt, updatedBy, changes = [] }: PaymentAuditEntry) {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  const member = useMembers().getMemberById(updatedBy);
  // An editor who isn't among the members appears by the stored id.
  const who = member ? getMemberName(member) : updatedBy;
  const { getRewardProgramById } = useRewardPrograms();
  const nameMethod = useNamePaymentMethod();

  function write(attr: string, value: string | number | undefined): string {
    // Only null and undefined turn into empty text, so a value of 0 is written as "0" and not as
    // "-".
    const text = String(value ?? "");
    // Only all-digit text is taken as a timestamp; a creation date stored in another form falls
    // through and is shown unchanged.
    if (attr === "createdAt" && /^\d+$/.test(text))
      return formatTime({ timestamp: Number(text), format: DATE_FORMAT.FRIENDLY_DATE_TIME_3 });
    if (attr === "rewardProgramId") return getRewardProgramById(text)?.name || text || "-";
    // Several methods are stored in one string: "a, b" is split, each part is named, and the names
    // are joined again in the same order.
    if (attr === "paymentMode" && text)
      return text
        .split(", ")
        .map((paymentMethod) => nameMethod({ paymentMethod }))
        .join(", ");
    return text || "-";
  }
  return (
    <Stack $size="S_25">
      <Text>{t("SomeoneActt", { who, act: t("editedPayment") })}</Text>
      <Text $preset="subtitle" $colorTheme="subtle">
        {formatTime({ timestamp: updatedAt, format: DATE_FORMAT.FRIENDLY_DATE })}
      </Text>
      {changes.map(({ attr, ...change }) => {
        const label = AUDIT_FIELD_LABELS.get(attr);
        return (
          <Text key={attr} $preset="pSmall">
            {t("FieldChangedListItemm", {
              field: label ? t(label) : attr,
              old: write(attr, change.old),
              new: write(attr, change.new),
            })}
          </Text>
        );
      })}
    </Stack>
  );
}

/*
 * Draws the card that credits and vouchers share: name and payment as labelled values, with links
 * where there is a target, then the caller's own fields, then the note. Name and links come from
 * the stored record passed in, whereas the note is bound to the surrounding form and changes as
 * the user types.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { CATALOGUE_TYPE } from "../../../../../contracts/catalogue.ts";
import { buildCatalogueDetailsLink } from "../../../../core/addresses/catalogueLinks.ts";
import { buildPaymentDetailsLink } from "../../../../core/addresses/recordLinks.ts";
import { Card } from "../../../../design-system/cards/Card.tsx";
import { LabelledValue } from "../../../../design-system/display/values/LabelledValue.tsx";
import { TextAreaField } from "../../../../design-system/fields/TextAreaField.tsx";
import { useField } from "../../../../design-system/forms/useField.ts";
import { Link } from "../../../../design-system/links/Link.tsx";
import { SectionHeader } from "../../../../design-system/typography/SectionHeader.tsx";
import { formatPaymentId } from "../../../../payments/records/paymentTexts.ts";
import {
  isCredit,
  isMiscCredit,
  nameRedeemable,
  type Redeemable,
} from "../../../records/redeemables/redeemableFacts.ts";
import styles from "../form.module.css";

export interface RedeemableCardProps {
  held: Redeemable;
  title: string;
  description?: string;
  moreActions: ReactNode;
  /** Between where it came from and the note. */
  children: ReactNode;
}

export function RedeemableCard({ held, title, description, moreActions, children }: RedeemableCardProps) {
  const { t } = useTranslation();
  // May have no value when the record has no note; the text area below then gets an empty string,
  // which keeps it a controlled input.
  const note = useField<Redeemable, "note">("note");
  const name = nameRedeemable(held, t);
  // The catalogue entry behind the record: a credit points at its package, anything else at its
  // voucher. The id can be missing, for instance when a voucher record carries no voucher; the
  // name is then plain text, because a link needs a target. A misc credit shows plain text as
  // well, whatever its packageId holds.
  const source = isCredit(held)
    ? { type: CATALOGUE_TYPE.PACKAGE, id: held.packageId }
    : { type: CATALOGUE_TYPE.VOUCHER, id: held.voucher?.voucherId };
  return (
    <Card
      header={
        <SectionHeader description={description} actions={moreActions}>
          {title}
        </SectionHeader>
      }
    >
      <div className={styles.fields}>
        <LabelledValue label={t("Name")}>
          {isMiscCredit(held) || !source.id ? (
            name
          ) : (
            <Link variant="with-arrow" href={buildCatalogueDetailsLink(source)}>
              {name}
            </Link>
          )}
        </LabelledValue>
        <LabelledValue label={t("Payment")}>
          {held.paymentId ? (
            <Link variant="with-arrow" href={buildPaymentDetailsLink({ id: held.paymentId })}>
              {formatPaymentId(held.paymentId)}
            </Link>
          ) : (
            "-"
          )}
        </LabelledValue>
        {children}
        <div className={styles.wide}>
          <TextAreaField {...note} value={note.value ?? ""} label={t("Notes")} optional fullWidth />
        </div>
      </div>
    </Card>
  );
}

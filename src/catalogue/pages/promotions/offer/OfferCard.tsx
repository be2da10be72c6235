import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Offer } from "../../../../../contracts/records/Voucher.ts";
import { Card } from "../../../../design-system/cards/Card.tsx";
import { FormTextField } from "../../../../design-system/forms/FormTextField.tsx";
import { useField } from "../../../../design-system/forms/useField.ts";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { PillTabs } from "../../../../design-system/tabs/PillTabs.tsx";
import { SectionHeader } from "../../../../design-system/typography/SectionHeader.tsx";
import { DISCOUNT_VALUE_TYPE_OPTIONS } from "../../../records/offerOptions.ts";
import styles from "../../details/editors.module.css";
import { OFFER_KINDS, type OfferKindProps } from "./OFFER_KINDS.ts";
import { OfferItemField } from "./OfferItemField.tsx";
import { OfferNumberField } from "./OfferNumberField.tsx";
import { OfferTagField } from "./OfferTagField.tsx";

const ITEM = <OfferItemField name="discountOfferItem" />;

/** A bundle has nothing to fill in. */
const INPUTS = {
  "whole-bill-discount": ({ kind }: OfferKindProps) => <ValueFields isOneRow={kind === "voucher"} />,
  "category-discount": () => (
    <>
      <OfferTagField name="discountOfferTag" />
      <ValueFields />
    </>
  ),
  "item-discount": () => (
    <>
      {ITEM}
      <ValueFields />
    </>
  ),
  "complimentary-item": () => (
    <>
      {ITEM}
      <OfferNumberField name="discountOfferQuantity" />
    </>
  ),
  "third-party": NoteField,
};

/** What the chosen type of discount or voucher gives. */
export function OfferCard({ kind }: OfferKindProps) {
  const { t } = useTranslation();
  const type = useWatch<Offer, "type">({ name: "type" });
  if (type === "bundle" || !(type in INPUTS)) return null;
  const { i18nTitle, i18nDescription } = OFFER_KINDS[kind].offers[type];
  const Inputs = INPUTS[type];
  return (
    <Card
      header={
        <SectionHeader description={t(i18nDescription)}>{`${t("Offers")}: ${t(i18nTitle)}`}</SectionHeader>
      }
    >
      <Stack>
        <Inputs kind={kind} />
      </Stack>
    </Card>
  );
}

function ValueFields({ isOneRow = false }: { isOneRow?: boolean }) {
  const field = useField<Offer, "discountOfferValueType">("discountOfferValueType");
  const valueType = field.value ?? (isOneRow ? "percentage" : undefined);
  const name = valueType === "amount" ? "discountOfferAmount" : "discountOfferPercentage";
  return (
    <div className={isOneRow ? styles.tabsAndValue : styles.column}>
      <PillTabs
        fullWidth
        items={DISCOUNT_VALUE_TYPE_OPTIONS}
        selectedItem={valueType}
        onItemSelected={field.onChange}
      />
      {valueType && <OfferNumberField key={name} name={name} />}
    </div>
  );
}

function NoteField() {
  const { t } = useTranslation();
  return (
    <FormTextField name="discountOfferThirdPartyNote" isMultiline optional label={t("ThirdPartyNote")} />
  );
}

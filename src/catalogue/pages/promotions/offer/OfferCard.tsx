/*
 * Shows the inputs for what an offer gives, following the type chosen elsewhere in the same form.
 * OfferCard watches the type, picks the matching entry from INPUTS and takes its heading from
 * OFFER_KINDS. Three of the types share ValueFields, which switches between an amount and a
 * percentage. The inputs find their values through the form's context, so the card must be drawn
 * inside a form provider.
 */
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Offer } from "../../../../../contracts/records/Voucher.ts";
import { Card } from "../../../../design-system/cards/Card.tsx";
import { FormNumberField } from "../../../../design-system/forms/FormNumberField.tsx";
import { FormTextField } from "../../../../design-system/forms/FormTextField.tsx";
import { useField } from "../../../../design-system/forms/useField.ts";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { PillTabs } from "../../../../design-system/tabs/PillTabs.tsx";
import { SectionHeader } from "../../../../design-system/typography/SectionHeader.tsx";
import { DISCOUNT_VALUE_TYPE_OPTIONS } from "../../../records/offerOptions.ts";
import styles from "../../details/editors.module.css";
import { OFFER_KINDS, type OfferKindProps } from "./OFFER_KINDS.ts";
import { OfferItemField } from "./OfferItemField.tsx";
import { OfferTagField } from "./OfferTagField.tsx";
import { DEFAULT_VALUE_TYPE, OFFER_FIELD_NAMES, OFFER_NUMBER } from "./offerForms.ts";

/**
 * Shared by item-discount and complimentary-item, which both write the same form field.
 */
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
      <FormNumberField
        name="discountOfferQuantity"
        i18nLabel={OFFER_FIELD_NAMES.discountOfferQuantity}
        {...OFFER_NUMBER}
        isRequired={false}
        optional
        formatOptions={{ maximumFractionDigits: 0 }}
      />
    </>
  ),
  "third-party": NoteField,
};

/** What the chosen type of discount or voucher gives. */
export function OfferCard({ kind }: OfferKindProps) {
  const { t } = useTranslation();
  // Subscribes to the type alone, so choosing another one redraws this card.
  const type = useWatch<Offer, "type">({ name: "type" });
  // Before a type is chosen, the value is not a key of INPUTS and nothing is drawn. A bundle has
  // no entry in the texts either, so this check must come before both lookups.
  if (type === "bundle" || !(type in INPUTS)) return null;
  const { i18nTitle, i18nDescription } = OFFER_KINDS[kind].offers[type];
  // The capital letter makes JSX treat it as a component. The functions live outside the render,
  // so their identity is stable and typing does not remount the fields.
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

/**
 * Only a whole-bill voucher asks for one row; the other uses put the tabs above the number.
 */
function ValueFields({ isOneRow = false }: { isOneRow?: boolean }) {
  const field = useField<Offer, "discountOfferValueType">("discountOfferValueType");
  const { clearErrors } = useFormContext<Offer>();
  // An unset value type is shown as the default but not written to the form until a tab is chosen.
  const valueType = field.value ?? DEFAULT_VALUE_TYPE;
  const isAmount = valueType === "amount";
  const name = isAmount ? "discountOfferAmount" : "discountOfferPercentage";
  // Amount and percentage are separate form fields. Keying the input by name gives it a fresh
  // instance on a switch, so that no half-typed text carries over from one to the other.
  return (
    <div className={isOneRow ? styles.tabsAndValue : styles.column}>
      <PillTabs
        fullWidth
        items={DISCOUNT_VALUE_TYPE_OPTIONS}
        selectedItem={valueType}
        onItemSelected={(chosen) => {
          // Here name is still that of the tab being left. Going from amount to percentage
          // therefore clears the error of discountOfferAmount, whose input is about to vanish, and
          // keeps its number.
          field.onChange(chosen);
          clearErrors(name);
        }}
      />
      <FormNumberField
        key={name}
        name={name}
        i18nLabel={OFFER_FIELD_NAMES[name]}
        unit={isAmount ? "money" : "percent"}
        {...OFFER_NUMBER}
        formatOptions={{ maximumFractionDigits: 2 }}
      />
    </div>
  );
}

/**
 * A function declaration, because INPUTS refers to it while the module loads, before this point is
 * reached.
 */
function NoteField() {
  const { t } = useTranslation();
  return (
    <FormTextField name="discountOfferThirdPartyNote" isMultiline optional label={t("ThirdPartyNote")} />
  );
}

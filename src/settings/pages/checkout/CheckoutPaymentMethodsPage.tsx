/*
 * Lets a user order, hide, add and edit the payment methods of the till. PaymentMethodsForm gives
 * PosSettingsForm the defaults, the schema and the rule by which entries are matched, and
 * PaymentMethodList draws the sortable entries and picks locked or editable fields by their type.
 * The parts of an entry receive just its index and reach its values through the form's shared
 * context, so none of them keeps a copy.
 */
import clsx from "clsx";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { PaymentMethodEntry, PosSettings } from "../../../../contracts/records/PosSettings.ts";
import { DEFAULT_PAYMENT_METHODS, getRecordedMethod } from "../../../checkout/records/paymentMethods.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { STATUS_BADGE_PRESETS } from "../../../design-system/badges/STATUS_BADGE_PRESETS.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { ColumnLayout } from "../../../design-system/display/layouts/ColumnLayout.tsx";
import { TextField } from "../../../design-system/fields/TextField.tsx";
import { FormTextField } from "../../../design-system/forms/FormTextField.tsx";
import { SortableFieldArray } from "../../../design-system/lists/SortableFieldArray.tsx";
import { settingsPage } from "../../widgets/settingsPage.tsx";
import styles from "./CheckoutPaymentMethodsPage.module.css";
import { paymentMethodsSchema } from "./checkoutSchemas.ts";
import { DRAG_START } from "./DRAG_START.ts";
import { PosSettingsForm } from "./PosSettingsForm.tsx";

/**
 * The spread makes a new array, so reordering this one would not touch the shared constant; the
 * entries in it are still the same objects.
 */
const DEFAULTS: PosSettings = { customPaymentMethods: [...DEFAULT_PAYMENT_METHODS] };

/**
 * Both the value of an added entry and the fallback of `useMethod`. Its type is what gives an
 * added entry editable fields and no hide button.
 */
const NEW_METHOD: PaymentMethodEntry = { referenceId: "", name: "", type: "custom", disabled: false };

export const CheckoutPaymentMethodsPage = settingsPage(
  ROUTES.SETTINGS_CHECKOUT_PAYMENT_METHODS,
  PaymentMethodsForm,
);

/**
 * NEW_METHOD has no id field, so `joins` tells the form through getRecordedMethod which entries
 * are the same. That lets a save keep a method that a colleague stored while this form was open.
 */
function PaymentMethodsForm() {
  const { t } = useTranslation();
  return (
    <PosSettingsForm
      href={ROUTES.SETTINGS_CHECKOUT_PAYMENT_METHODS}
      title={t("PaymentMethods")}
      defaults={DEFAULTS}
      schema={paymentMethodsSchema}
      joins={{ customPaymentMethods: { idOf: getRecordedMethod } }}
      fieldNames={{ customPaymentMethods: "PaymentMethods" }}
    >
      <PaymentMethodList />
    </PosSettingsForm>
  );
}

/** The system's methods can be hidden, but neither changed nor removed. */
function PaymentMethodList() {
  const { getValues } = useFormContext<PosSettings>();
  // Reads without subscribing. No field on this page edits `type`, but after a move an index
  // stands for another entry, so ask by index each time and don't keep the answer.
  const isSystem = (index: number) => getValues(`customPaymentMethods.${index}.type`) === "system";
  return (
    <SortableFieldArray
      fieldArrayName="customPaymentMethods"
      startAfter={DRAG_START}
      renderHeader={(index) => <MethodTitle index={index} />}
      renderAction={(index) => isSystem(index) && <HideButton index={index} />}
      renderFields={(index) => (
        <ColumnLayout columns={2}>
          {isSystem(index) ? <SystemFields index={index} /> : <CustomFields index={index} />}
        </ColumnLayout>
      )}
      getDefaultValue={() => NEW_METHOD}
    />
  );
}

type MethodProps = { index: number };

/**
 * Subscribes to the entry, so that the title follows the typing and the button follows a click.
 * The fallback lets callers destructure when the index has no value.
 */
const useMethod = (index: number): PaymentMethodEntry =>
  useWatch({ name: `customPaymentMethods.${index}` }) ?? NEW_METHOD;

function MethodTitle({ index }: MethodProps) {
  const { t } = useTranslation();
  // A system method's name is a translation key, while a custom name is shown as typed, or as a
  // general label while it is empty.
  const { name, type, disabled } = useMethod(index);
  return (
    <span className={styles.title}>
      <span className={clsx(styles.name, disabled && styles.hidden)}>
        {type === "system" ? t(name) : name || t("CustomPaymentMethod")}
      </span>
      <Badge {...STATUS_BADGE_PRESETS[type]} />
    </span>
  );
}

function HideButton({ index }: MethodProps) {
  const { t } = useTranslation();
  const { setValue } = useFormContext<PosSettings>();
  // An entry without the flag counts as shown, so the first press stores true. `setValue` does not
  // mark a field as edited by itself, and a save writes edited fields, hence `shouldDirty`.
  const { disabled } = useMethod(index);
  return (
    <Button
      $size="small"
      $color={disabled ? "brand" : "danger"}
      iconName={disabled ? "plus" : "hide"}
      onPress={() => setValue(`customPaymentMethods.${index}.disabled`, !disabled, { shouldDirty: true })}
    >
      {t(disabled ? "Enable" : "Disable")}
    </Button>
  );
}

/**
 * These fields are not bound to the form, so the translated name is displayed without ever
 * replacing the stored key.
 */
function SystemFields({ index }: MethodProps) {
  const { t } = useTranslation();
  const { referenceId, name } = useMethod(index);
  return (
    <>
      <TextField fullWidth isDisabled label={t("Reference")} value={referenceId} />
      <TextField fullWidth isDisabled label={t("Name")} value={t(name)} />
    </>
  );
}

function CustomFields({ index }: MethodProps) {
  const { t } = useTranslation();
  return (
    <>
      <FormTextField name={`customPaymentMethods.${index}.referenceId`} label={t("Reference")} />
      <FormTextField name={`customPaymentMethods.${index}.name`} label={t("Name")} />
    </>
  );
}

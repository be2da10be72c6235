import { useState } from "react";
import { useTranslation } from "react-i18next";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { Checkbox } from "../../../design-system/choices/Checkbox.tsx";
import { TextAreaField } from "../../../design-system/fields/TextAreaField.tsx";
import { Tabs } from "../../../design-system/tabs/Tabs.tsx";
import { createFailureToast } from "../../../design-system/toasts/createFailureToast.ts";
import { Text } from "../../../design-system/typography/Text.tsx";
import { usePosSettings } from "../../records/usePosSettings.ts";
import { CHECKOUT_MODAL } from "../store/CHECKOUT_MODAL.ts";
import { isCartLocked } from "../store/CheckoutData.ts";
import { useCheckoutActions, useCheckoutStore } from "../store/useCheckoutStore.ts";
import { PaymentMethodsSection } from "./PaymentMethodsSection.tsx";
import styles from "./payment.module.css";

export function PaymentPanel() {
  const isLocked = useCheckoutStore(isCartLocked);
  return (
    <div className={styles.panel} inert={isLocked}>
      <ReceiptDateSection />
      <CartNotesSection />
      <PaymentMethodsSection />
    </div>
  );
}

function ReceiptDateSection() {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  const { onActiveModalUpdated } = useCheckoutActions();
  const checkoutDate = useCheckoutStore((state) => state.currentCart.checkoutDate);
  return (
    <section className={styles.date}>
      <div>
        <Text $preset="subtitle">{t("ReceiptDate")}</Text>
        <Text $preset="h5">
          {formatTime({ timestamp: checkoutDate, format: DATE_FORMAT.MINIMAL_DATE_TIME })}
        </Text>
      </div>
      <IconButton
        iconName="note"
        buttonName={t("SelectPaymentDate")}
        onPress={() => onActiveModalUpdated(CHECKOUT_MODAL.SELECT_PAYMENT_DATE)}
      />
    </section>
  );
}

const NOTES = [
  { id: "public", i18nLabel: "Note", i18nHint: "AddNotes", field: "note", action: "onNoteUpdated" },
  {
    id: "private",
    i18nLabel: "PrivateNote",
    i18nHint: "AddPrivateNotes",
    field: "privateNote",
    action: "onPrivateNoteUpdated",
  },
  {
    id: "terms",
    i18nLabel: "TermsAndConditions",
    i18nHint: "AddTermsAndConditions",
    field: "termsNConditions",
    action: "onTermsNConditionsUpdated",
  },
] as const;

function CartNotesSection() {
  const { t } = useTranslation();
  const actions = useCheckoutActions();
  const { updatePosSettings } = usePosSettings();
  const [tabId, setTabId] = useState<(typeof NOTES)[number]["id"]>("public");
  const tab = NOTES.find(({ id }) => id === tabId) ?? NOTES[0];
  const text = useCheckoutStore((state) => state.currentCart[tab.field]);
  const displayNote = useCheckoutStore((state) => state.currentCart.displayNote);

  /** The choice also becomes the business's default. */
  function includeInReceipt(showNote: boolean) {
    actions.onDisplayNoteToggled();
    updatePosSettings({ showNote }).catch((failure: unknown) =>
      actions.onAddNotifications(createFailureToast(failure, { title: t("ChoiceNotKeptAsDefault") })),
    );
  }
  return (
    <section className={styles.section}>
      <Tabs variant="underline" size="small" items={NOTES} selectedItem={tabId} onItemSelected={setTabId} />
      <TextAreaField
        aria-label={t(tab.i18nLabel)}
        placeholder={t(tab.i18nHint)}
        fullWidth
        rows={2}
        value={text ?? ""}
        onChange={actions[tab.action]}
      />
      {tabId === "public" && (
        <Checkbox isSelected={displayNote} onChange={includeInReceipt}>
          {t("IncludeInReceipt")}
        </Checkbox>
      )}
    </section>
  );
}

/*
 * Takes the customer's signature and saves it on the completed payment. The drawing is held here
 * until Save hands it to the payment hook, which is also given onDone.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { SignaturePad } from "../../../design-system/signature/SignaturePad.tsx";
import styles from "./completed.module.css";
import type { FollowUpProps } from "./FollowUpProps.ts";
import { useUpdatePaymentSignature } from "./useSaleChanges.ts";

export function AddCustomerSignatureView({ payment, onDone }: FollowUpProps) {
  const { t } = useTranslation();
  // Empty until something is drawn, and as long as it is empty, Save stays disabled.
  const [signature, setSignature] = useState("");
  const { saveSignature, isSaving } = useUpdatePaymentSignature(payment, onDone);
  return (
    <>
      <SignaturePad height={300} clearButtonText={t("Clear")} value={signature} onChange={setSignature} />
      {/* On the left, where no message covers it. */}
      <div ref={scrollIntoView} className={styles.saveRow}>
        <SolidButton
          $color="brand"
          isDisabled={!signature}
          $isLoading={isSaving}
          onPress={() => saveSignature(signature)}
        >
          {t("Save")}
        </SolidButton>
      </div>
    </>
  );
}

/**
 * Kept outside the component so that the ref stays the same function: React would call a new one
 * after each render and scroll again with every change of the signature.
 */
const scrollIntoView = (row: HTMLElement | null) => void row?.scrollIntoView({ block: "center" });

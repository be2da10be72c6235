import { useTranslation } from "react-i18next";
import { useBlocker } from "react-router";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { TessaroConfirmProceedModal } from "../../../design-system/overlays/TessaroConfirmProceedModal.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { usePaymentDetails } from "./usePaymentDetails.ts";

/** Asks before another page takes the place of an edit that is not saved. */
export function LeaveEditQuestion({ isUnsaved }: { isUnsaved: boolean }) {
  const { t } = useTranslation();
  const { store } = usePaymentDetails();
  const { state, proceed, reset } = useBlocker(({ currentLocation, nextLocation }) => {
    // A payment that is being deleted takes its edit along.
    const isKept = store.getState().deletionModal === null;
    return isUnsaved && isKept && nextLocation.pathname !== currentLocation.pathname;
  });
  return (
    <TessaroConfirmProceedModal
      visible={state === "blocked"}
      header={t("LeaveEditQuestion")}
      confirmActionButton={<SolidButton $color="danger">{t("Leave")}</SolidButton>}
      onProceed={() => proceed?.()}
      onDismiss={() => reset?.()}
    >
      <Text>{t("LeaveEditDesc")}</Text>
    </TessaroConfirmProceedModal>
  );
}

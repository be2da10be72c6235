import { useTranslation } from "react-i18next";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { TessaroConfirmProceedModal } from "../../../design-system/overlays/TessaroConfirmProceedModal.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";

export interface LogOutQuestionProps {
  onLogOut: () => unknown;
  onClose: () => void;
}

/** Asks before an open sale, or any other work that is not saved, goes with the person. */
export function LogOutQuestion({ onLogOut, onClose }: LogOutQuestionProps) {
  const { t } = useTranslation();
  return (
    <TessaroConfirmProceedModal
      visible
      header={t("LeaveEditQuestion")}
      confirmActionButton={<SolidButton $color="danger">{t("LogOut")}</SolidButton>}
      onProceed={onLogOut}
      onDismiss={onClose}
    >
      <Text>{t("LeaveEditDesc")}</Text>
    </TessaroConfirmProceedModal>
  );
}

/*
 * Gives the staff override forms the same footer, with Reset before the submit button, and leaves
 * all the work to the callbacks.
 */
import { useTranslation } from "react-i18next";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { FooterButtonsGroup } from "../../../design-system/overlays/FooterButtonsGroup.tsx";

interface StaffFormButtonsProps {
  submitLabel: string;
  /**
   * Shows loading on the submit button alone. RolesAndPermissionOverrideForm leaves it out.
   */
  isSending?: boolean;
  onReset: () => void;
  onSubmit: () => void;
}

export function StaffFormButtons({ submitLabel, isSending, onReset, onSubmit }: StaffFormButtonsProps) {
  const { t } = useTranslation();
  return (
    <FooterButtonsGroup>
      <SolidButton onPress={onReset}>{t("Reset")}</SolidButton>
      <SolidButton $color="brand" $isLoading={isSending} onPress={onSubmit}>
        {submitLabel}
      </SolidButton>
    </FooterButtonsGroup>
  );
}

/*
 * Asks for confirmation before a file is deleted. It keeps no state and deletes nothing itself:
 * the owner passes the file, the progress and the last failure, and acts on onConfirm and onClose.
 * The failure is shown inside the dialog, so a failed try can be repeated from there.
 */
import { useTranslation } from "react-i18next";
import type { MediaAsset } from "../../../contracts/records/MediaAsset.ts";
import { Button } from "../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../design-system/buttons/SolidButton.tsx";
import { Stack } from "../../design-system/layout/Stack.tsx";
import { Dialog } from "../../design-system/overlays/Dialog.tsx";
import { FooterButtonsGroup } from "../../design-system/overlays/FooterButtonsGroup.tsx";
import { FailureBanner } from "../../design-system/toasts/FailureBanner.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import { getAssetName } from "../records/getAssetName.ts";

export interface DeleteAssetDialogProps {
  /**
   * With null nothing is drawn, even while isOpen is true.
   */
  asset: MediaAsset | null;
  isOpen: boolean;
  /**
   * Called by Cancel and whenever the dialog itself wants to change its open state.
   */
  onClose: () => void;
  onConfirm: () => void;
  /**
   * While true, both buttons are disabled and the dialog cannot be dismissed, so a running
   * deletion is neither started twice nor hidden.
   */
  isDeleting: boolean;
  /** Why the last try did not delete it. */
  failure?: unknown;
}

export function DeleteAssetDialog(props: DeleteAssetDialogProps) {
  const { asset, isOpen, onClose, onConfirm, isDeleting, failure } = props;
  const { t } = useTranslation();
  if (!asset) return null;
  return (
    <Dialog
      isOpen={isOpen}
      setOpen={onClose}
      isDismissable={!isDeleting}
      header={t("DeleteAsset")}
      footer={
        <FooterButtonsGroup>
          <Button isDisabled={isDeleting} onPress={onClose}>
            {t("Cancel")}
          </Button>
          <SolidButton $color="danger" isDisabled={isDeleting} onPress={onConfirm}>
            {isDeleting ? t("Deleting") : t("Delete")}
          </SolidButton>
        </FooterButtonsGroup>
      }
    >
      <Stack $size="S_150">
        <Text>{t("DeleteAssetWarning")}</Text>
        <Text $colorTheme="subtle" $clampTextRow={2}>
          {getAssetName(asset)}
        </Text>
        <FailureBanner failure={failure} />
      </Stack>
    </Dialog>
  );
}

import { useTranslation } from "react-i18next";
import { MobilePaddingDialog } from "../../../../design-system/display/formHelpers/MobilePaddingDialog.tsx";
import { Overlay } from "../../../../design-system/overlays/Overlay.tsx";
import { SignaturePad } from "../../../../design-system/signature/SignaturePad.tsx";

export interface SignatureDialogProps {
  label: string;
  value: string;
  /** Called at the end of each stroke. */
  onChange: (signature: string) => void;
  onClose: () => void;
}

export function SignatureDialog({ label, value, onChange, onClose }: SignatureDialogProps) {
  const { t } = useTranslation();
  return (
    <Overlay
      isOpen
      setOpen={onClose}
      header={label}
      doneAction={{ label: t("Done"), onPress: onClose }}
      drawerHeight={0.5}
    >
      <MobilePaddingDialog>
        <SignaturePad height={200} clearButtonText={t("Clear")} value={value} onChange={onChange} />
      </MobilePaddingDialog>
    </Overlay>
  );
}

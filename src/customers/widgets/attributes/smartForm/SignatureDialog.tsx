/*
 * Lets a signature be drawn in an overlay and hands it over when Done is pressed. The pad writes
 * to a draft held here, so the caller's value stays as it was until then.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { MobilePaddingDialog } from "../../../../design-system/display/formHelpers/MobilePaddingDialog.tsx";
import { Overlay } from "../../../../design-system/overlays/Overlay.tsx";
import { SignaturePad } from "../../../../design-system/signature/SignaturePad.tsx";

export interface SignatureDialogProps {
  label: string;
  value: string;
  /** Called with "Done" alone. */
  onChange: (signature: string) => void;
  onClose: () => void;
}

export function SignatureDialog({ label, value, onChange, onClose }: SignatureDialogProps) {
  const { t } = useTranslation();
  // Read from value at mount alone: a later change of value does not reach the draft.
  const [signature, setSignature] = useState(value);

  // An unchanged signature is not reported, so opening the dialog and pressing Done leaves the
  // caller's data as it was.
  function keep() {
    if (signature !== value) onChange(signature);
    onClose();
  }

  return (
    <Overlay
      isOpen
      setOpen={onClose}
      header={label}
      cancelAction={{ label: t("Cancel") }}
      doneAction={{ label: t("Done"), onPress: keep }}
      drawerHeight={0.5}
    >
      <MobilePaddingDialog>
        <SignaturePad
          isReady
          height={200}
          clearButtonText={t("Clear")}
          value={signature}
          onChange={setSignature}
        />
      </MobilePaddingDialog>
    </Overlay>
  );
}

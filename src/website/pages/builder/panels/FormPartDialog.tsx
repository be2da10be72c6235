import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { MobilePaddingDialog } from "../../../../design-system/display/formHelpers/MobilePaddingDialog.tsx";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { Overlay } from "../../../../design-system/overlays/Overlay.tsx";
import type { BuilderDialogProps } from "./MiniprogramModalHost.tsx";

export interface FormPartDialogProps extends BuilderDialogProps {
  i18nTitle: string;
  children: ReactNode;
}

/** Fields of the builder's form. What is typed belongs to that at once, however the dialog is closed. */
export function FormPartDialog({ isOpen, setOpen, i18nTitle, children }: FormPartDialogProps) {
  const { t } = useTranslation();
  return (
    <Overlay
      isOpen={isOpen}
      setOpen={setOpen}
      header={t(i18nTitle)}
      cancelAction={{ label: t("Cancel") }}
      doneAction={{ label: t("Close"), onPress: () => setOpen(false) }}
    >
      <MobilePaddingDialog>
        <Stack>{children}</Stack>
      </MobilePaddingDialog>
    </Overlay>
  );
}

import { type ReactNode, useState } from "react";
import { useFormState } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { MobilePaddingDialog } from "../../../../design-system/display/formHelpers/MobilePaddingDialog.tsx";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { Overlay } from "../../../../design-system/overlays/Overlay.tsx";
import { useMiniprogramCustomisationContext } from "../state/MiniprogramCustomisationContext.ts";
import type { BuilderDialogProps } from "./MiniprogramModalHost.tsx";

export interface FormPartDialogProps extends BuilderDialogProps {
  i18nTitle: string;
  children: ReactNode;
}

/** All that such a dialog may edit. What else the form holds can change while it is open: pictures arrive. */
const FIELDS = ["websiteClientSettings", "paymentInstr"] as const;

/** Fields of the builder's form. What is typed belongs to that at once, and Cancel takes it back. */
export function FormPartDialog({ isOpen, setOpen, i18nTitle, children }: FormPartDialogProps) {
  const { t } = useTranslation();
  const { form } = useMiniprogramCustomisationContext();
  const { isSubmitted } = useFormState();
  const [takeBack] = useState(() => form.rememberEdits(FIELDS));

  function cancel() {
    takeBack();
    // An error of what is gone would go on refusing the save.
    if (isSubmitted) void form.formMethods.trigger();
  }

  return (
    <Overlay
      isOpen={isOpen}
      setOpen={setOpen}
      header={t(i18nTitle)}
      cancelAction={{ label: t("Cancel"), onPress: cancel }}
      doneAction={{ label: t("Close"), onPress: () => setOpen(false) }}
    >
      <MobilePaddingDialog>
        <Stack>{children}</Stack>
      </MobilePaddingDialog>
    </Overlay>
  );
}

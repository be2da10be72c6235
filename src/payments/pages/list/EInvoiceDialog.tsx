/*
 * Frames an e-invoice form in an overlay and ties it to the state of its submission. While one
 * runs, the button shows loading and the overlay cannot be dismissed. A failure appears below the
 * content, where a lost answer is told apart from a refusal: nobody knows then whether the
 * document was made, so the user is led to the list of e-invoices to look.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { OutcomeUnknown } from "../../../core/services/lostAnswers.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { MobilePaddingDialog } from "../../../design-system/display/formHelpers/MobilePaddingDialog.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Overlay } from "../../../design-system/overlays/Overlay.tsx";
import type { OverlayAction } from "../../../design-system/overlays/OverlayProps.ts";
import { FailureBanner } from "../../../design-system/toasts/FailureBanner.tsx";
import type { EInvoiceSubmission } from "./useEInvoiceSubmission.ts";

export interface EInvoiceDialogProps {
  header: string;
  submission: EInvoiceSubmission;
  /**
   * The caller gives label, press handler and disabled state. An isLoading of its own would be
   * overwritten by that of the submission.
   */
  action: OverlayAction;
  onClose(): void;
  children: ReactNode;
}

/** The frame of both ways to an e-invoice. It stays while a submission runs, and says why one has failed. */
export function EInvoiceDialog({ header, submission, action, onClose, children }: EInvoiceDialogProps) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  // Read on each render from the caller's hook, so the dialog holds no state of its own that could
  // lag behind.
  const { isSubmitting, failure } = submission;
  return (
    <Overlay
      isOpen
      setOpen={onClose}
      header={header}
      isDismissable={!isSubmitting}
      doneAction={{ ...action, isLoading: isSubmitting }}
    >
      <MobilePaddingDialog>
        <Stack>
          {children}
          {failure instanceof OutcomeUnknown ? (
            <FailureBanner
              failure={{ message: t("SubmissionOutcomeUnknown") }}
              actions={
                <Button $size="small" onPress={() => void navigate(ROUTES.INVOICE)}>
                  {t("ViewEInvoices")}
                </Button>
              }
            />
          ) : (
            <FailureBanner failure={failure} />
          )}
        </Stack>
      </MobilePaddingDialog>
    </Overlay>
  );
}

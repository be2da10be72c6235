/*
 * Lets a member write to a customer, starting from the record that the caller has at hand and
 * going over to the stored one once it is read. That customer feeds useTessaroShare, whose result
 * the composer and the footer's actions share, so both work on the same message.
 */
import { useQuery } from "@tanstack/react-query";
import { useTranslation } from "react-i18next";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import { useTessaroShare } from "../../../appointments/records/useTessaroShare.ts";
import { MessageActions } from "../../../appointments/widgets/share/MessageActions.tsx";
import { MessageComposer } from "../../../appointments/widgets/share/MessageComposer.tsx";
import { useCopyToasts } from "../../../appointments/widgets/share/useCopyToasts.tsx";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { MobilePaddingDialog } from "../../../design-system/display/formHelpers/MobilePaddingDialog.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Overlay } from "../../../design-system/overlays/Overlay.tsx";
import { describeCustomerQuery } from "../../records/customerQuery.ts";

export interface WhatsappCustomerDialogProps {
  isOpen: boolean;
  setOpen: (isOpen: boolean) => void;
  customer: Customer;
}

/** Writes a message to a customer, which the member then sends from WhatsApp. It begins anew each time it opens. */
export const WhatsappCustomerDialog = (props: WhatsappCustomerDialogProps) =>
  props.isOpen && <OpenDialog {...props} />;

/**
 * A component of its own, so that its state goes when the dialog closes and the next opening
 * starts afresh.
 */
function OpenDialog({ setOpen, customer: shown }: WhatsappCustomerDialogProps) {
  const { t } = useTranslation();
  const reading = useQuery(describeCustomerQuery(useAppContext().business?.businessId, shown.customerId));
  // Until the reading arrives, and also if it fails without data, the caller's record serves.
  const customer = reading.data ?? shown;
  const share = useTessaroShare({ dataType: "customer", data: { customer } });
  const { copy, toastStack } = useCopyToasts();
  // The actions get isFetching, which is also true while a cached customer is read again, not just
  // at the first reading.
  return (
    <Overlay
      isOpen
      setOpen={setOpen}
      header={t("WhatsappCustomer")}
      footer={<MessageActions share={share} isReading={reading.isFetching} copy={copy} />}
    >
      <MobilePaddingDialog>
        <Stack>
          <MessageComposer share={share} reading={reading} />
          {toastStack}
        </Stack>
      </MobilePaddingDialog>
    </Overlay>
  );
}

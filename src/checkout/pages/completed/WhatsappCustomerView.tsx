/*
 * Composes a message about the finished sale, with one share object driving both the composer and
 * the action buttons. The booking, customer and payment it draws on come from the cart and the
 * props.
 */
import { useTessaroShare } from "../../../appointments/records/useTessaroShare.ts";
import { MessageActions } from "../../../appointments/widgets/share/MessageActions.tsx";
import { MessageComposer } from "../../../appointments/widgets/share/MessageComposer.tsx";
import { useCopyToasts } from "../../../appointments/widgets/share/useCopyToasts.tsx";
import { useCheckoutStore } from "../store/useCheckoutStore.ts";
import type { FollowUpProps } from "./FollowUpProps.ts";

export function WhatsappCustomerView({ payment, receipt }: FollowUpProps) {
  const { linkedBooking, customer } = useCheckoutStore((state) => state.currentCart);
  // The message goes to the customer of the sale, who need not be the one who booked.
  const isHers = linkedBooking?.customers?.[0]?.customerId === customer?.customerId;
  // If one customer booked and another pays, the booking is copied with an empty customer list,
  // leaving the one in the store untouched. When neither side has a customer id, the two count as
  // equal and the booking passes through as it is.
  const booking = linkedBooking && (isHers ? linkedBooking : { ...linkedBooking, customers: [] });
  const share = useTessaroShare({ dataType: "receipt", data: { booking, customer, payment } });
  const { copy, toastStack } = useCopyToasts();
  return (
    <>
      <MessageComposer share={share} />
      {toastStack}
      <MessageActions share={share} isReading={Boolean(receipt.isReadingCustomer)} copy={copy} />
    </>
  );
}

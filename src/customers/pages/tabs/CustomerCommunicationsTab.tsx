/*
 * Shows the messages held for the customer of the open details page. The details hook supplies the
 * business and customer ids, these go into the reading of the messages, and the list draws just
 * the part that useReachedPart hands back. A failure stands above whatever messages are there, and
 * the empty state needs both no message and no error.
 */
import { useTranslation } from "react-i18next";
import { ColoredList } from "../../../design-system/display/ColoredList.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { useCustomerMessages } from "../../records/useCustomerMessages.ts";
import { useReachedPart } from "../../widgets/history/useReachedPart.ts";
import { CustomerMessageItem } from "../../widgets/messages/CustomerMessageItem.tsx";
import { useCustomerDetails } from "../details/useCustomerDetails.ts";

/** What the services have written to the customer. */
export function CustomerCommunicationsTab() {
  const { t } = useTranslation();
  const { business, customer } = useCustomerDetails();
  const { messages, isLoading, error, refetch } = useCustomerMessages({
    businessId: business?.businessId,
    customerId: customer?.customerId,
  });
  // The ref belongs to the empty div behind the list, so that div has to stay last.
  const { reached, endRef } = useReachedPart(messages);
  if (isLoading) return <Skeleton skeletonMinHeight={400} />;
  return (
    <>
      <ReadingFailure failure={error} onRetry={refetch} />
      {messages.length > 0 ? (
        <ColoredList
          color="brand"
          items={reached.map((message) => <CustomerMessageItem key={message.messageId} message={message} />)}
        />
      ) : (
        !error && <EmptyState variant="table" title={t("NoFieldFoundd", { field: t("messages") })} />
      )}
      <div ref={endRef} />
    </>
  );
}

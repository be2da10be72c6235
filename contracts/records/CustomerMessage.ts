/** A message that the services sent to a customer. */
export interface CustomerMessage {
  messageId?: string;
  businessCommsId?: string;
  content?: string;
  updatedAt?: number;
  bookingId?: string;
}

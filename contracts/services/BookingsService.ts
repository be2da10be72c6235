import type { ListAnswer, ListRequest } from "../lists.ts";
import type { Booking } from "../records/Booking.ts";

export interface BookingsService {
  "/b/{businessId}/branch/{branchId}/bookings": { post: { body: ListRequest; answer: ListAnswer<Booking> } };
}

// The records that a stretch of activity changes, kept at hand and written once at its end.
import type { Booking } from "../../../contracts/records/Booking.ts";
import type { Customer } from "../../../contracts/records/Customer.ts";
import type { Payment } from "../../../contracts/records/Payment.ts";
import type { Product } from "../../../contracts/records/Product.ts";
import type { RecordStore, Shelf } from "../../RecordStore.ts";
import { shelfOf } from "../../shelfOf.ts";

/**
 * Holds back changes to the bookings, payments, customers and products of one business while
 * activity is played through. A read looks first among the entries set so far and then on the
 * store's shelf, so later steps see what earlier ones did. The store itself changes only when
 * `write` is called, which puts the pages down within one call of `together`.
 */
interface Page<Entry> {
  get(id: string): Entry | undefined;
  set(id: string, entry: Entry): void;
}

export interface Ledger {
  bookings: Page<Booking>;
  payments: Page<Payment>;
  customers: Page<Customer>;
  products: Page<Product>;
}

export function openLedger(store: RecordStore, businessId: string): Ledger & { write(): void } {
  const bookings = openPage(shelfOf(store, "bookings"), businessId, ({ startTime }) => startTime);
  const payments = openPage(shelfOf(store, "payments"), businessId, ({ createdAt }) => createdAt);
  const customers = openPage(shelfOf(store, "customers"), businessId, ({ signedUpDate }) => signedUpDate);
  const products = openPage(shelfOf(store, "products"), businessId, () => undefined);
  return {
    bookings,
    payments,
    customers,
    products,
    write() {
      store.together(() => {
        for (const page of [bookings, payments, customers, products]) page.write();
      });
    },
  };
}

/**
 * `placeOf` gives the number an entry is filed under, such as a booking's start; products have
 * none. An id that is set several times is written once, with its last entry.
 */
function openPage<Entry>(shelf: Shelf<Entry>, scope: string, placeOf: (entry: Entry) => number | undefined) {
  const entries = new Map<string, Entry>();
  return {
    get: (id: string) => entries.get(id) ?? shelf.get(scope, id),
    set: (id: string, entry: Entry) => void entries.set(id, entry),
    write() {
      for (const [id, entry] of entries) shelf.put(scope, id, entry, placeOf(entry));
    },
  };
}

// Deleted packages and vouchers. No list has them, but what is paid is given, and a held package keeps its promises.
import type { CataloguePackage } from "../../contracts/records/CataloguePackage.ts";
import type { Voucher } from "../../contracts/records/Voucher.ts";
import type { RecordStore } from "../RecordStore.ts";
import { type Call, removeItem } from "./catalogueShelves.ts";

interface Offers {
  packages: CataloguePackage;
  vouchers: Voucher;
}

const offeredOf = <Kind extends keyof Offers>(store: RecordStore, kind: Kind) =>
  store.shelf<Offers[Kind]>(kind);
const deletedOf = <Kind extends keyof Offers>(store: RecordStore, kind: Kind) =>
  store.shelf<Offers[Kind]>(`deleted-${kind}`);

export function deleteOffer(call: Call & { store: RecordStore }, kind: keyof Offers, id: string): undefined {
  const { store, params } = call;
  const offer = offeredOf(store, kind).get(params.businessId, id);
  removeItem(call, offeredOf(store, kind), id);
  if (offer) deletedOf(store, kind).put(params.businessId, id, offer);
}

/** Also one that was deleted. */
export const findOffer = <Kind extends keyof Offers>(
  store: RecordStore,
  kind: Kind,
  businessId: string,
  id: string,
): Offers[Kind] | undefined =>
  offeredOf(store, kind).get(businessId, id) ?? deletedOf(store, kind).get(businessId, id);

/*
 * Saves tags and deletes them, on request also from the customers, services, products, packages,
 * discounts and vouchers that carry them. Deletion keeps a fixed order: listNeeding looks for
 * offers and rules that go by the tag, then the tag itself is removed, and the items are stripped
 * last. A refusal in either of the first two steps therefore comes before an item has been
 * touched.
 */
import { randomUUID } from "node:crypto";
import { TAG_PURPOSE } from "../../contracts/customers.ts";
import { LIST_OPERATOR } from "../../contracts/lists.ts";
import { DISCOUNT_CONDITION_TYPE, DISCOUNT_TYPE } from "../../contracts/promotions.ts";
import type { CommissionRule } from "../../contracts/records/CommissionPattern.ts";
import type { RewardRule } from "../../contracts/records/RewardProgram.ts";
import type { Tag, TagLabel } from "../../contracts/records/Tag.ts";
import type { Offer } from "../../contracts/records/Voucher.ts";
import type { RecordStore, Shelf } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { discountsOf, vouchersOf } from "../services/offerCalls.ts";
import { rewardProgramsOf } from "../services/patternCalls.ts";
import { shelfOf } from "../shelfOf.ts";
import { timeZoneOf } from "../timeZoneOf.ts";
import type { CustomerDesk } from "./CustomerDesk.ts";
import { listUsable } from "./listUsable.ts";

export function saveTag(store: RecordStore, tag: Tag, now: number): Tag {
  // The id "create" asks for a new tag; any other id is written as given, without a look at
  // whether such a tag is stored.
  const tagId = tag.tagId === "create" ? randomUUID() : tag.tagId;
  if (!Object.values(TAG_PURPOSE).includes(tag.purpose)) throw new Refusal(400, "A tag needs a purpose");
  return shelfOf(store, "tags").put(tag.businessId, tagId, { ...tag, tagId, updatedAt: now });
}

const TAGGED = ["customers", "services", "products", "packages"] as const;

interface Tagged {
  tags?: string[];
  tagsFull?: TagLabel[];
}

/** Taken off all items, a tag that offers or rules go by would leave them without effect. */
export function deleteTag(desk: CustomerDesk, tagId: string, removeFromItems: boolean): void {
  const { store, businessId } = desk;
  // When the items keep the tag's id, whatever compares ids goes on matching them, so there is
  // nothing to search for.
  const needing = removeFromItems ? listNeeding(desk, tagId) : [];
  if (needing.length > 0) {
    const names = needing.join(", ");
    const advice = "Change or delete them first, or delete the tag only.";
    throw new Refusal(409, `These only work while items have the tag: ${names}. ${advice}`);
  }
  if (!shelfOf(store, "tags").remove(businessId, tagId)) throw new Refusal(404, "Not found");
  if (!removeFromItems) return;
  for (const kind of TAGGED) stripTag(shelfOf(store, kind), businessId, tagId);
  stripOffers(discountsOf(store), businessId, tagId);
  stripOffers(vouchersOf(store), businessId, tagId);
}

function listNeeding({ store, businessId, now }: CustomerDesk, tagId: string): string[] {
  const clock = { now, timeZone: timeZoneOf(store, businessId) };
  // The filter finds customers with at least one voucher naming the tag in either place. Their
  // other vouchers come along with it, so each voucher is checked again by concernsTag below.
  const fields = ["discountOfferTag", "discountConditionTag"].map((tag) => `vouchers[].voucher.${tag}.tagId`);
  // Only vouchers that listUsable still counts can hold the tag back; the clock it gets runs in
  // the time zone of the business.
  const held = shelfOf(store, "customers")
    .list(businessId, { filters: [{ fields, operator: LIST_OPERATOR.EQUALS, value: tagId }] })
    .flatMap((customer) => listUsable(customer, clock).vouchers.map(({ voucher }) => voucher));
  const concernsTag = (offer: Offer) => doesOfferConcern(offer, tagId);
  // An id in itemIds counts as a tag only where itemType says so.
  const namesTag = ({ itemType, itemIds }: CommissionRule | RewardRule) =>
    itemType === "Tags" && itemIds?.includes(tagId);
  // The keys are the words put before each name in the refusal, and their order is the order in
  // which the reader sees them.
  const needing = {
    discount: discountsOf(store).list(businessId).filter(concernsTag),
    voucher: vouchersOf(store).list(businessId).filter(concernsTag),
    "voucher that customers hold": held.filter(concernsTag),
    "commission pattern": shelfOf(store, "commissionPatterns")
      .list(businessId)
      .filter(({ conditions }) => conditions?.some(namesTag)),
    "reward program": rewardProgramsOf(store)
      .list(businessId)
      .filter(({ conditions = {} }) => Object.values(conditions).flat().some(namesTag)),
  };
  const names = Object.entries(needing).flatMap(([kind, records]) =>
    records.map(({ name }) => `${kind} "${name}"`),
  );
  // A voucher held by ten customers gives the same text ten times and is named once.
  return [...new Set(names)];
}

/** An offer also keeps the tags of a type or a condition that it had before. */
const doesOfferConcern = (offer: Offer, tagId: string): boolean =>
  (offer.type === DISCOUNT_TYPE.CategoryDiscount && offer.discountOfferTag?.tagId === tagId) ||
  (offer.discountConditionType === DISCOUNT_CONDITION_TYPE.Tag &&
    offer.discountConditionTag?.tagId === tagId);

function stripTag(shelf: Shelf<Tagged>, businessId: string, tagId: string): void {
  const filters = [{ fields: ["tags"], operator: LIST_OPERATOR.EQUALS, value: tagId }];
  for (const { key, record } of shelf.listPlaced(businessId, { filters })) {
    // A record that lacks one of the two lists keeps it undefined instead of gaining an empty one.
    const tags = record.tags?.filter((tag) => tag !== tagId);
    const tagsFull = record.tagsFull?.filter((tag) => tag.tagId !== tagId);
    shelf.put(businessId, key.id, { ...record, tags, tagsFull });
  }
}

/** Their labels and ids lie the other way round. The tag by which an offer works is none of its own. */
function stripOffers(shelf: Shelf<Pick<Offer, "tags" | "tagIds">>, businessId: string, tagId: string): void {
  // A match in either list is enough to select the record, and both are then cleared.
  const filters = [{ fields: ["tagIds", "tags[].tagId"], operator: LIST_OPERATOR.EQUALS, value: tagId }];
  for (const { key, record } of shelf.listPlaced(businessId, { filters })) {
    const tags = record.tags?.filter((tag) => tag.tagId !== tagId);
    const tagIds = record.tagIds?.filter((tag) => tag !== tagId);
    shelf.put(businessId, key.id, { ...record, tags, tagIds });
  }
}

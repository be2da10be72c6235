import { randomUUID } from "node:crypto";
import { TAG_PURPOSE } from "../../contracts/customers.ts";
import { LIST_OPERATOR } from "../../contracts/lists.ts";
import type { Tag, TagLabel } from "../../contracts/records/Tag.ts";
import type { RecordStore, Shelf } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { shelfOf } from "../shelfOf.ts";

export function saveTag(store: RecordStore, tag: Tag, now: number): Tag {
  const tagId = tag.tagId === "create" ? randomUUID() : tag.tagId;
  if (!Object.values(TAG_PURPOSE).includes(tag.purpose)) throw new Refusal(400, "A tag needs a purpose");
  return shelfOf(store, "tags").put(tag.businessId, tagId, { ...tag, tagId, updatedAt: now });
}

const TAGGED = ["customers", "services", "products", "packages"] as const;

interface Tagged {
  tags?: string[];
  tagsFull?: TagLabel[];
}

export function deleteTag(
  store: RecordStore,
  businessId: string,
  tagId: string,
  removeFromItems: boolean,
): void {
  if (!shelfOf(store, "tags").remove(businessId, tagId)) throw new Refusal(404, "Not found");
  if (!removeFromItems) return;
  for (const kind of TAGGED) stripTag(shelfOf(store, kind), businessId, tagId);
}

function stripTag(shelf: Shelf<Tagged>, businessId: string, tagId: string): void {
  const filters = [{ fields: ["tags"], operator: LIST_OPERATOR.EQUALS, value: tagId }];
  for (const { key, record } of shelf.listPlaced(businessId, { filters })) {
    const tags = record.tags?.filter((tag) => tag !== tagId);
    const tagsFull = record.tagsFull?.filter((tag) => tag.tagId !== tagId);
    shelf.put(businessId, key.id, { ...record, tags, tagsFull });
  }
}

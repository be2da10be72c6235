// What all kinds of the catalogue have in common: every member reads them, `catalogues` says who writes and deletes.
import { randomUUID } from "node:crypto";
import type { ListAnswer, ListRequest } from "../../contracts/lists.ts";
import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { Caller } from "../Caller.ts";
import type { Shelf } from "../RecordStore.ts";
import { answerList } from "./answerList.ts";
import { requireLevel, requireMember } from "./rights.ts";

export interface Call {
  params: { businessId: string };
  caller: Caller;
  now(): number;
}

export function listItems<Stored>(
  { params: { businessId }, caller, body }: Call & { body: ListRequest },
  shelf: Shelf<Stored>,
  pageSize?: number,
): ListAnswer<Stored> {
  requireMember(caller, businessId);
  const request = { ...body, pagination: { pageSize, ...body?.pagination } };
  return answerList(shelf, businessId, request, { searchIn: ["name", "reference", "description"] });
}

/** The id that was sent; for a new record one of its own. */
export const idFor = (sent: unknown) => (!sent || sent === "create" ? randomUUID() : String(sent));

/** A new record goes to the end of the list, and an edited one keeps its place. */
export function putInPlace<Stored>(
  shelf: Shelf<Stored>,
  businessId: string,
  id: string,
  record: Stored,
): Stored {
  if (shelf.get(businessId, id)) return shelf.put(businessId, id, record);
  const [last] = shelf.listPlaced(businessId, { newestFirst: true, limit: 1 });
  return shelf.put(businessId, id, record, (last?.key.at ?? 0) + 1);
}

export function putItem<Stored extends object>(
  { params: { businessId }, caller, now }: Call,
  shelf: Shelf<Stored>,
  idField: keyof Stored & string,
  sent: Stored,
): Stored {
  requireLevel(requireMember(caller, businessId), "catalogues", PERMISSION_LEVEL.EDIT);
  const id = idFor(sent[idField]);
  return putInPlace(shelf, businessId, id, { ...sent, businessId, [idField]: id, updatedAt: now() });
}

export function removeItem<Stored>(
  { params: { businessId }, caller }: Call,
  shelf: Shelf<Stored>,
  id: string,
): undefined {
  requireLevel(requireMember(caller, businessId), "catalogues", PERMISSION_LEVEL.DELETE);
  shelf.remove(businessId, id);
}

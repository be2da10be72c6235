/*
 * Lists, saves and deletes the tags of a business through the shared API client. Each call asks
 * for the authentication headers anew and hands its request to takeBody where the answer's content
 * is needed, or to takeAnswer where it is not. Nothing is cached here, so callers have to refresh
 * what they hold after a change.
 */
import type { TAG_PURPOSE } from "../../../contracts/customers.ts";
import type { ListFilter, ListPagination } from "../../../contracts/lists.ts";
import type { Tag } from "../../../contracts/records/Tag.ts";
import { getAuthHeaders } from "../../core/identity/getAuthHeaders.ts";
import { businessApi } from "../../core/services/serviceClients.ts";
import { takeAnswer, takeBody } from "../../core/services/takeAnswer.ts";

/** Without a purpose, the tags of all purposes. */
export async function callListTags({
  businessId,
  ...request
}: {
  businessId: string;
  purpose?: TAG_PURPOSE;
  filters?: ListFilter[];
  pagination?: ListPagination;
}): Promise<Tag[]> {
  // The purpose, filters and pagination travel in the body. An answer without a result gives an
  // empty list.
  const { result = [] } = await takeBody(
    businessApi.POST("/b/{businessId}/tags", {
      params: { path: { businessId } },
      body: { businessId, ...request },
      headers: await getAuthHeaders(),
    }),
  );
  return result;
}

/**
 * In the body, businessId is written after the tag's own fields, so it wins over one that the tag
 * carries and agrees with the path.
 */
export const callUpsertTag = async ({
  businessId,
  tagId,
  tag,
}: {
  businessId: string;
  tagId: string;
  tag: Tag;
}): Promise<Tag> =>
  takeBody(
    businessApi.PUT("/b/{businessId}/tags/{tagId}", {
      params: { path: { businessId, tagId } },
      body: { ...tag, businessId },
      headers: await getAuthHeaders(),
    }),
  );

export async function callDeleteTag({
  businessId,
  tagId,
  removeFromItems,
}: {
  businessId: string;
  tagId: string;
  removeFromItems: boolean;
}): Promise<void> {
  await takeAnswer(
    businessApi.DELETE("/b/{businessId}/tags/{tagId}", {
      params: { path: { businessId, tagId }, query: { removeFromItems } },
      headers: await getAuthHeaders(),
    }),
  );
}

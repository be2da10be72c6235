/*
 * Reads a business's tags through a held list and hands them out sorted by age, as options for a
 * picker, and together with the list's own lookups and writes. TAG_LIST tells that list how to
 * fetch, put and remove tags. The purpose narrows only the tags and options, while lookups by id
 * go to the whole list.
 */
import { useQueryClient } from "@tanstack/react-query";
import { useMemo } from "react";
import type { TAG_PURPOSE } from "../../../contracts/customers.ts";
import type { Tag } from "../../../contracts/records/Tag.ts";
import { dataSetOf } from "../../core/cache/dataSetOf.ts";
import type { HeldList } from "../../core/cache/HeldList.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { useHeldList } from "../../core/cache/useHeldList.ts";
import { useDateLanguage } from "../../core/time/useDateLanguage.ts";
import { sortByLabel } from "../../core/values/sortByLabel.ts";
import { callDeleteTag, callListTags, callUpsertTag } from "./tagCalls.ts";

const TAG_LIST: HeldList<Tag> = {
  name: "tag",
  idField: "tagId",
  key: QUERY_KEYS.tags.list,
  list: ({ businessId }) => callListTags({ businessId }),
  put: ({ businessId }, tag) => callUpsertTag({ businessId, tagId: tag.tagId, tag }),
  remove: ({ businessId }, tagId) => callDeleteTag({ businessId, tagId, removeFromItems: false }),
  putsLast: "new",
  knownBy: "label",
  servicesFields: ["businessPurposeId", "text"],
};

/** Every copy of a record that may carry a tag. */
const TAGGED = [
  QUERY_KEYS.customers.all,
  dataSetOf(QUERY_KEYS.customers.byId("", "")),
  dataSetOf(QUERY_KEYS.search.customers("", "")),
  QUERY_KEYS.services.all,
  QUERY_KEYS.products.all,
  dataSetOf(QUERY_KEYS.products.details("", "")),
  QUERY_KEYS.packages.all,
  QUERY_KEYS.discounts.all,
  QUERY_KEYS.vouchers.all,
];

/** The business's tags, those of one purpose or of all. Looking one up by its id always finds it. */
export function useTag(purpose?: TAG_PURPOSE) {
  const language = useDateLanguage();
  const queryClient = useQueryClient();
  const list = useHeldList(TAG_LIST);

  // The filter makes a new array, so sorting in place leaves the held list untouched. A tag
  // without updatedAt counts as 0 and comes first.
  const tags = useMemo(
    () =>
      (list.items ?? [])
        .filter((tag) => !purpose || tag.purpose === purpose)
        .sort((one, other) => (one.updatedAt ?? 0) - (other.updatedAt ?? 0)),
    [list.items, purpose],
  );
  const tagOptions = useMemo(() => {
    // An empty English text also falls back to "-", which ?? would let through.
    const options = tags.map(({ tagId, text }) => ({ label: text?.en || "-", value: tagId }));
    return sortByLabel(options, language);
  }, [tags, language]);

  return {
    tags,
    tagOptions,
    ...list.reading,
    setTags: list.setCache,
    getTagById: list.getById,
    getTagByIds: list.getByIds,
    /** A new tag carries the id "create". */
    setSingleTag: list.save,
    async removeSingleTag(tagId: string, removeFromItems: boolean): Promise<void> {
      // The removal is awaited first, so records are not read again while they may still carry the
      // tag. If it fails, nothing is invalidated.
      await list.remove([tagId], ({ businessId }) => callDeleteTag({ businessId, tagId, removeFromItems }));
      if (!removeFromItems) return;
      // The refetches are not awaited, so the caller goes on as soon as the tag is gone.
      for (const queryKey of TAGGED) void queryClient.invalidateQueries({ queryKey });
    },
  };
}

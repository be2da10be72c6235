import { useQuery, useQueryClient } from "@tanstack/react-query";
import { useMemo } from "react";
import type { TAG_PURPOSE } from "../../../contracts/customers.ts";
import type { Tag } from "../../../contracts/records/Tag.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { changeCachedList } from "../../core/cache/cachedLists.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { settleWrite } from "../../core/services/lostAnswers.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { useDateLanguage } from "../../core/time/useDateLanguage.ts";
import { OPTION_STATUS_BY_QUERY_STATUS } from "../../core/values/OPTION_STATUS_BY_QUERY_STATUS.ts";
import { sortByLabel } from "../../core/values/sortByLabel.ts";
import { callDeleteTag, callListTags, callUpsertTag } from "./tagCalls.ts";

const NONE: Tag[] = [];

/** The business's tags, those of one purpose or of all. Looking one up by its id always finds it. */
export function useTag(purpose?: TAG_PURPOSE) {
  const queryClient = useQueryClient();
  const businessId = useAppContext().business?.businessId;
  const language = useDateLanguage();
  const queryKey = QUERY_KEYS.tags.list(businessId);
  const query = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.COLLECTION],
    queryKey,
    queryFn: () => callListTags({ businessId: businessId ?? "" }),
    enabled: Boolean(businessId),
  });
  const all = query.data ?? NONE;

  const tags = useMemo(
    () =>
      all
        .filter((tag) => !purpose || tag.purpose === purpose)
        .sort((one, other) => (one.updatedAt ?? 0) - (other.updatedAt ?? 0)),
    [all, purpose],
  );
  const tagOptions = useMemo(() => {
    const options = tags.map(({ tagId, text }) => ({ label: text?.en || "-", value: tagId }));
    return sortByLabel(options, language);
  }, [tags, language]);

  const getTagById = (tagId: string | null | undefined): Tag | null =>
    all.find((tag) => tag.tagId === tagId) ?? null;

  /** A new tag carries the id "create". */
  async function setSingleTag(tag: Tag): Promise<Tag> {
    if (!businessId || !tag.tagId) throw new Error("Missing businessId or tagId");
    const saved = await settleWrite(
      () => callUpsertTag({ businessId, tagId: tag.tagId, tag }),
      async () => (await callListTags({ businessId })).find((stored) => isSaved(stored, tag, all)),
    );
    changeCachedList<Tag>(queryClient, queryKey, (cached) =>
      cached.some(({ tagId }) => tagId === saved.tagId)
        ? cached.map((other) => (other.tagId === saved.tagId ? saved : other))
        : [...cached, saved],
    );
    return saved;
  }

  async function removeSingleTag(tagId: string, removeFromItems: boolean): Promise<void> {
    if (!businessId || !tagId) throw new Error("Missing businessId or tagId");
    await callDeleteTag({ businessId, tagId, removeFromItems });
    changeCachedList<Tag>(queryClient, queryKey, (cached) => cached.filter((tag) => tag.tagId !== tagId));
  }

  return {
    tags,
    tagOptions,
    optionStatus: OPTION_STATUS_BY_QUERY_STATUS[query.status],
    refreshData: query.refetch,
    setTags: (list: Tag[]) => queryClient.setQueryData(queryKey, list),
    getTagById,
    getTagByIds: (tagIds: readonly string[] = []) => tagIds.flatMap((tagId) => getTagById(tagId) ?? []),
    setSingleTag,
    removeSingleTag,
  };
}

/** A new tag has got an id that was not there before. */
const isSaved = (stored: Tag, sent: Tag, before: readonly Tag[]) =>
  stored.label === sent.label &&
  stored.purpose === sent.purpose &&
  (sent.tagId === "create"
    ? !before.some(({ tagId }) => tagId === stored.tagId)
    : stored.tagId === sent.tagId);

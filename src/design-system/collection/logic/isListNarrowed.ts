import type { CollectionState } from "../store/CollectionState.ts";

/** A search or a filter leaves records out. */
export const isListNarrowed = ({ ec_filterText, ec_filterQuery }: CollectionState): boolean =>
  ec_filterText.trim() !== "" || ec_filterQuery.tokens.length > 0;

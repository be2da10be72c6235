/** How closely a commission rule fits an item. Of several rules the larger number counts. */
export const COMMISSION_MATCH_KIND = {
  BLANKET_CATALOGUE_TYPE: 0,
  TAGS: 10,
  SPECIFIC_CATALOGUE_TYPE: 100,
} as const;
export type COMMISSION_MATCH_KIND = (typeof COMMISSION_MATCH_KIND)[keyof typeof COMMISSION_MATCH_KIND];

/*
 * Builds a tag with "create" for an id and its label repeated as the English text.
 */
import type { TAG_PURPOSE } from "../../../contracts/customers.ts";
import type { Tag } from "../../../contracts/records/Tag.ts";

export const buildNewTag = (label: string, purposeId: TAG_PURPOSE, businessId: string): Tag => ({
  tagId: "create",
  label,
  purpose: purposeId,
  businessId,
  businessPurposeId: businessId + purposeId,
  text: { en: label },
});

import type { TAG_PURPOSE } from "../customers.ts";

export interface Tag {
  tagId: string;
  businessId: string;
  purpose: TAG_PURPOSE;
  label: string;
  text: { en: string };
  /** The business id and the purpose, written together. */
  businessPurposeId?: string;
  updatedAt?: number;
}

/** How a record that carries tags keeps them for display, beside the list of their ids. */
export type TagLabel = Pick<Tag, "tagId" | "label">;

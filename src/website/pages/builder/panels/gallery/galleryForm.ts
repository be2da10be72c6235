/*
 * Translates between a stored gallery and the values of its form, and puts the result into the
 * list of landing page sections. Reading fills gaps with defaults, so the form has no undefined
 * fields. Writing and removing return new lists and leave the given one untouched, with sections
 * of other types passed on as they are.
 */
import * as z from "zod/mini";
import { ALL_BRANCHES } from "../../../../../../contracts/catalogue.ts";
import type {
  GalleryData,
  LandingPageWidget,
} from "../../../../../../contracts/records/LandingPageWidget.ts";
import { filled } from "../../../../../design-system/forms/textRules.ts";

export interface GalleryFormValues {
  galleryTitle: string;
  galleryDescription: string;
  /** Branch ids, or "ALL" alone. */
  selectedBranchIds: string[];
  isActive: boolean;
  uploadedImageUrls: string[];
  thumbnailImageUrl: string | null;
}

/**
 * Checks two fields; being loose, it lets the others through unchecked.
 */
export const GALLERY_SETTINGS_SCHEMA = z.looseObject({
  galleryTitle: filled,
  selectedBranchIds: z.array(z.string()).check(z.minLength(1, { error: "PleaseSelectAtLeastOneBranch" })),
});

export const listGalleries = (widgets: readonly LandingPageWidget[] = []): GalleryData[] =>
  widgets.flatMap((widget) => (widget.type === "gallery" ? widget.data : []));

/**
 * A gallery counts as shown everywhere unless applyToAllBranches is exactly false and there is a
 * list. False with an empty list gives no branches, which the schema then refuses.
 */
export const toGalleryForm = (gallery: GalleryData = {}): GalleryFormValues => ({
  galleryTitle: gallery.title ?? "",
  galleryDescription: gallery.description ?? "",
  selectedBranchIds:
    gallery.applyToAllBranches === false && gallery.branchIds ? gallery.branchIds : [ALL_BRANCHES],
  isActive: gallery.isActive ?? true,
  uploadedImageUrls: gallery.imageUrls ?? [],
  thumbnailImageUrl: gallery.coverImageId ?? null,
});

/** Puts the gallery in the place of the stored one with its id, or behind all other sections. */
export function writeGallery(
  widgets: readonly LandingPageWidget[],
  galleryId: string,
  values: GalleryFormValues,
  now: Date,
): LandingPageWidget[] {
  const isSame = (widget: LandingPageWidget) =>
    widget.type === "gallery" && widget.data.galleryId === galleryId;
  const updatedAt = now.toISOString();
  const applyToAllBranches = values.selectedBranchIds.includes(ALL_BRANCHES);
  const old = listGalleries(widgets).find((gallery) => gallery.galleryId === galleryId);
  // The cover is taken out first, so that a null thumbnail removes it; spreading the old data
  // whole would bring it back. Other stored fields, such as createdAt, live on in kept.
  const { coverImageId, ...kept } = old ?? { galleryId, createdAt: updatedAt };
  const entry: LandingPageWidget = {
    type: "gallery",
    data: {
      ...kept,
      title: values.galleryTitle,
      description: values.galleryDescription,
      isActive: values.isActive,
      applyToAllBranches,
      branchIds: applyToAllBranches ? [] : values.selectedBranchIds,
      updatedAt,
      imageUrls: values.uploadedImageUrls,
      ...(values.thumbnailImageUrl && { coverImageId: values.thumbnailImageUrl }),
    },
  };
  return old ? widgets.map((widget) => (isSame(widget) ? entry : widget)) : [...widgets, entry];
}

/**
 * An id that is not found leaves the sections as they were, so deleting twice does no harm.
 */
export const removeGallery = (widgets: readonly LandingPageWidget[], galleryId: string) =>
  widgets.filter((widget) => widget.type !== "gallery" || widget.data.galleryId !== galleryId);

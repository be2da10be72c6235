/*
 * Lists the stored galleries as rows, or an empty state when there are none. Rows and buttons go
 * through one function, which puts the chosen id into the builder's store and then names the
 * gallery dialog as the active one. The dialog takes the id from that store, so nothing is passed
 * to it directly.
 */
import { useTranslation } from "react-i18next";
import { withKeys } from "../../../../../core/values/withKeys.ts";
import { Button } from "../../../../../design-system/buttons/Button.tsx";
import { ActionItem } from "../../../../../design-system/display/actions/ActionItem.tsx";
import { EmptyState } from "../../../../../design-system/display/EmptyState.tsx";
import { Stack } from "../../../../../design-system/layout/Stack.tsx";
import { useBookingWebsiteAppearanceSettings } from "../../../../records/useBookingWebsiteAppearanceSettings.ts";
import { useMiniprogramCustomisationContext } from "../../state/MiniprogramCustomisationContext.ts";
import { listGalleries } from "./galleryForm.ts";

/** The stored galleries, each of which has a dialog. */
export function GalleryPanel() {
  const { t } = useTranslation();
  // Read once without subscribing, since the panel needs just the store's actions.
  const actions = useMiniprogramCustomisationContext().store.getState();
  const galleries = listGalleries(
    useBookingWebsiteAppearanceSettings().appearanceSettings?.landingPageWidgets,
  );

  // Null stands for a new gallery. The id goes first, because the dialog looks its gallery up on
  // its first render and does not repeat that.
  function open(galleryId: string | null) {
    actions.onSelectedGalleryIdChanged(galleryId);
    actions.onActiveModalChanged("gallerySettings");
  }

  if (galleries.length === 0) {
    return (
      <EmptyState
        title={t("NoGalleriesYet")}
        actions={<Button onPress={() => open(null)}>{t("CreateGallery")}</Button>}
      />
    );
  }
  return (
    <Stack $size="S_150">
      {withKeys(galleries, ({ galleryId }) => galleryId).map(([key, gallery]) => (
        <ActionItem
          key={key}
          iconName="image"
          title={gallery.title || t("EditGallery")}
          badgePreset="neutral"
          badgeLabel={t("ImageCount", { count: gallery.imageUrls?.length ?? 0 })}
          onClick={() => open(gallery.galleryId ?? null)}
        />
      ))}
      <Button iconName="plus" onPress={() => open(null)}>
        {t("NewGallery")}
      </Button>
    </Stack>
  );
}

/*
 * Shows the storage in use, a filter by purpose and the grid of files on one page.
 * `MediaLibraryPage` supplies the frame, and `Library` inside it holds the chosen purpose and does
 * the reading. A new purpose goes from the filter into the state, from there into
 * `useMediaAssets`, and comes back as other files for the grid. The storage figures are read for
 * the whole business, whatever the purpose.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { ScrollableContainerWithGap } from "../../../design-system/display/pageBodies/ScrollableContainerWithGap.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { useMediaAssets } from "../../records/useMediaAssets.ts";
import { useStorageUsage } from "../../records/useStorageUsage.ts";
import { MediaAssetGrid } from "../../widgets/MediaAssetGrid.tsx";
import { MediaPurposeFilter } from "./MediaPurposeFilter.tsx";
import { StorageUsageCard } from "./StorageUsageCard.tsx";

/** Every file that the business keeps, and how much room they take up. */
export function MediaLibraryPage() {
  const { t } = useTranslation();
  const breadcrumbs = [
    { label: t("Tools"), href: ROUTES.TOOLS },
    { label: t("MediaManagement"), href: ROUTES.TOOLS_MEDIA },
  ];
  // The hooks that read files sit in `Library`, not up here, so they run only when `PageLayout`
  // renders its children.
  return (
    <PageLayout
      href={ROUTES.TOOLS_MEDIA}
      headerSlot={
        <PageHeader variant="form" title={t("MediaManagement")} breadcrumbs={{ items: breadcrumbs }} />
      }
    >
      <Library />
    </PageLayout>
  );
}

/** Drawn, and its files asked for, only for those who may see them. */
function Library() {
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { canEdit } = useCanUserAccessThisPage({ href: ROUTES.TOOLS_MEDIA });
  const businessId = useAppContext().business?.businessId;
  // `undefined` stands for the files of all purposes.
  const [purpose, setPurpose] = useState<string>();
  const storage = useStorageUsage(businessId);
  // `isFetchNextPageError` is taken out of `media` to work out `failure`, so it has to be handed
  // to the grid separately below.
  const { error, refetch, isFetchNextPageError, ...media } = useMediaAssets({ businessId, purpose });
  // The grid itself says when only the next page has failed.
  const failure = isFetchNextPageError ? null : error;
  // Files already held stay on the page next to a failure. The grid gives way only when a reading
  // failed and there is nothing to show. Its key is the purpose, so another purpose starts a new
  // grid and nothing held in the old one, such as a selection, is carried over.
  return (
    <ScrollableContainerWithGap $isMobile={isSmallScreen}>
      <StorageUsageCard storageUsage={storage.data} isLoading={storage.isLoading} />
      <MediaPurposeFilter selectedPurpose={purpose} onPurposeChange={setPurpose} />
      <ReadingFailure failure={failure} onRetry={refetch} />
      {(media.assets.length > 0 || !failure) && (
        <MediaAssetGrid
          key={purpose}
          {...media}
          businessId={businessId}
          isFetchNextPageError={isFetchNextPageError}
          canDelete={canEdit}
        />
      )}
    </ScrollableContainerWithGap>
  );
}

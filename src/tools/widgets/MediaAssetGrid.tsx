/*
 * Shows files in a virtual grid and owns the two things that can be open above it: the full
 * picture and the delete dialog. A card reports a click with its asset, which is put into state
 * and thereby opens the viewer or the dialog. Confirming runs the deletion; its pending state and
 * error flow back into the dialog.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { MediaAsset } from "../../../contracts/records/MediaAsset.ts";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { VirtualCardGrid } from "../../design-system/collection/cards/VirtualCardGrid.tsx";
import type { NextPages } from "../../design-system/collection/table/useNextPages.ts";
import { EmptyState } from "../../design-system/display/EmptyState.tsx";
import { FullMediaViewer } from "../../design-system/overlays/FullMediaViewer.tsx";
import { getAssetName } from "../records/getAssetName.ts";
import { useDeleteAsset } from "../records/useDeleteAsset.ts";
import { DeleteAssetDialog } from "./DeleteAssetDialog.tsx";
import { MediaAssetCard } from "./MediaAssetCard.tsx";

/** Those of the next pages are for a grid that goes on by itself. */
export interface MediaAssetGridProps extends NextPages {
  businessId: string | undefined;
  assets: readonly MediaAsset[];
  /** Where each file can be seen. */
  assetUrlMap: Partial<Record<string, string>>;
  /**
   * Asked only when a picture is opened; the cards use assetUrlMap.
   */
  findWholePicture(asset: MediaAsset): string | undefined;
  isLoading: boolean;
  /**
   * When false the cards get no delete handler and so show no delete button.
   */
  canDelete: boolean;
}

/**
 * Cards per row, looked up by screenSize; each size the hook can give needs an entry.
 */
const COLUMNS = { large: 5, medium: 3, small: 2 };

/** Files to look at and to delete. It lies in a page that scrolls. */
export function MediaAssetGrid(props: MediaAssetGridProps) {
  // What remains in pages are the props for loading further pages, passed on to the grid
  // untouched.
  const { businessId, assets, assetUrlMap, findWholePicture, isLoading, canDelete, ...pages } = props;
  const { t } = useTranslation();
  const { screenSize } = useTessaroScreenBreakpoint();
  const [opened, setOpened] = useState<MediaAsset | null>(null);
  // The file the dialog asks about. It stays set when a deletion fails, so the dialog remains open
  // with the error.
  const [doomed, setDoomed] = useState<MediaAsset | null>(null);
  const deletion = useDeleteAsset(businessId);
  // Runs on cancel and after success. Success is reported only after the hook's onSettled has
  // finished, so the dialog shows the deletion as pending until the invalidated lists on view have
  // been read again.
  function closeDeletion() {
    setDoomed(null);
    // Clears the error of a failed try; otherwise the dialog for the next file would open with it.
    deletion.reset();
  }
  return (
    <>
      <VirtualCardGrid
        {...pages}
        isInPage
        items={assets}
        getItemKey={({ assetId }) => assetId}
        columns={COLUMNS[screenSize]}
        gap={12}
        padding={0}
        estimatedCardHeight={220}
        isLoading={isLoading}
        emptyState={
          <EmptyState variant="table" title={t("NoMediaAssetsFound")}>
            {t("UploadAssetsToSeeThemHere")}
          </EmptyState>
        }
        renderCard={(asset) => (
          <MediaAssetCard
            asset={asset}
            resolvedUrl={assetUrlMap[asset.assetId]}
            onOpenClick={setOpened}
            onDeleteClick={canDelete ? setDoomed : undefined}
          />
        )}
      />
      {opened && (
        <FullMediaViewer isOpen setOpen={() => setOpened(null)} aria-label={getAssetName(opened)}>
          <img src={findWholePicture(opened)} alt={getAssetName(opened)} />
        </FullMediaViewer>
      )}
      <DeleteAssetDialog
        asset={doomed}
        isOpen
        onClose={closeDeletion}
        onConfirm={() => doomed && deletion.mutate(doomed.assetId, { onSuccess: closeDeletion })}
        isDeleting={deletion.isPending}
        failure={deletion.error}
      />
    </>
  );
}

import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { MediaAsset } from "../../../../contracts/records/MediaAsset.ts";
import { isNativeRuntime } from "../../../core/device/phoneShell.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { FullMediaViewer } from "../../../design-system/overlays/FullMediaViewer.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { resolveAssetUrl } from "../../../tools/records/assetAddresses.ts";
import { getAssetName } from "../../../tools/records/getAssetName.ts";
import { useBatchSignedUrls } from "../../../tools/records/useBatchSignedUrls.ts";
import { useCustomerMediaAssets } from "../../../tools/records/useCustomerMediaAssets.ts";
import { useDeleteAsset } from "../../../tools/records/useDeleteAsset.ts";
import { DeleteAssetDialog } from "../../../tools/widgets/DeleteAssetDialog.tsx";
import { MediaAssetCard } from "../../../tools/widgets/MediaAssetCard.tsx";
import { useCustomerDetails } from "../details/useCustomerDetails.ts";
import styles from "./tabs.module.css";

/** The pictures and files that belong to the customer. */
export function CustomerMediaTab() {
  const { t } = useTranslation();
  const { business, customer, canEdit } = useCustomerDetails();
  const businessId = business?.businessId;
  const media = useCustomerMediaAssets(businessId, customer?.customerId);
  const { assets, isLoading, isFetching, error, hasNextPage, fetchNextPage } = media;
  const privateIds = assets
    .filter(({ visibility }) => visibility === "private")
    .map(({ assetId }) => assetId);
  const { data: signedUrls } = useBatchSignedUrls(businessId, privateIds);
  const [opened, setOpened] = useState<MediaAsset | null>(null);
  const [doomed, setDoomed] = useState<MediaAsset | null>(null);
  const deletion = useDeleteAsset(businessId);

  if (isLoading) return <Skeleton skeletonMinHeight={400} />;
  const findAddress = (asset: MediaAsset) =>
    resolveAssetUrl(asset, { signedUrls, isNative: isNativeRuntime() });
  function closeDeletion() {
    setDoomed(null);
    deletion.reset();
  }
  return (
    <Stack $size="S_150">
      {assets.length > 0 && (
        <>
          <Text $colorTheme="subtle">
            {assets.length} {t("items")}
          </Text>
          <ul className={styles.media}>
            {assets.map((asset) => (
              <li key={asset.assetId}>
                <MediaAssetCard
                  asset={asset}
                  resolvedUrl={findAddress(asset)}
                  onOpenClick={setOpened}
                  onDeleteClick={canEdit ? setDoomed : undefined}
                />
              </li>
            ))}
          </ul>
        </>
      )}
      {assets.length === 0 && !error && (
        <EmptyState variant="table" title={t("NoMediaAssetsFound")}>
          {t("UploadAssetsToSeeThemHere")}
        </EmptyState>
      )}
      <ReadingFailure failure={error} onRetry={hasNextPage ? fetchNextPage : media.refetch} />
      {hasNextPage && !error && (
        <Button className={styles.more} isDisabled={isFetching} onPress={() => void fetchNextPage()}>
          {isFetching ? t("Loading") : t("LoadMore")}
        </Button>
      )}
      {opened && (
        <FullMediaViewer isOpen setOpen={() => setOpened(null)} aria-label={getAssetName(opened)}>
          <img src={findAddress({ ...opened, thumbnailS3Key: undefined })} alt={getAssetName(opened)} />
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
    </Stack>
  );
}

/*
 * Shows the pictures and files of the open customer, page by page. Ids and the right to edit come
 * from the details hook, and one reading of the assets feeds the count, the grid, the retry and
 * the button for more. An error without assets hides the grid, so a failed reading does not look
 * like an empty one.
 */
import { useTranslation } from "react-i18next";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useMediaAssets } from "../../../tools/records/useMediaAssets.ts";
import { MediaAssetGrid } from "../../../tools/widgets/MediaAssetGrid.tsx";
import { useCustomerDetails } from "../details/useCustomerDetails.ts";
import styles from "./tabs.module.css";

/** The pictures and files that belong to the customer. */
export function CustomerMediaTab() {
  const { t } = useTranslation();
  const { business, customer, canEdit } = useCustomerDetails();
  const businessId = business?.businessId;
  // The customer id falls back to null rather than undefined while no customer is there.
  const media = useMediaAssets({ businessId, customerId: customer?.customerId ?? null });
  // The count covers the assets read so far: of 31 with 30 on the first page it says 30 until the
  // next page is in.
  const { assets, isLoading, isFetching, error, hasNextPage, fetchNextPage } = media;
  const { assetUrlMap, findWholePicture } = media;
  if (isLoading) return <Skeleton skeletonMinHeight={400} />;
  return (
    <Stack $size="S_150">
      {assets.length > 0 && (
        <Text $colorTheme="subtle">
          {assets.length} {t("items")}
        </Text>
      )}
      {(assets.length > 0 || !error) && (
        <MediaAssetGrid
          businessId={businessId}
          assets={assets}
          assetUrlMap={assetUrlMap}
          findWholePicture={findWholePicture}
          isLoading={isLoading}
          canDelete={canEdit}
        />
      )}
      <ReadingFailure failure={error} onRetry={hasNextPage ? fetchNextPage : media.refetch} />
      {hasNextPage && !error && (
        <Button className={styles.more} isDisabled={isFetching} onPress={() => void fetchNextPage()}>
          {isFetching ? t("Loading") : t("LoadMore")}
        </Button>
      )}
    </Stack>
  );
}

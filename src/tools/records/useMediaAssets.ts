import { useInfiniteQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import type { MediaAsset } from "../../../contracts/records/MediaAsset.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { isNativeRuntime } from "../../core/device/phoneShell.ts";
import { buildAssetUrlMap, resolveAssetUrl } from "./assetAddresses.ts";
import { callListAssets } from "./mediaCalls.ts";
import { useBatchSignedUrls } from "./useBatchSignedUrls.ts";

interface MediaChoice {
  /** Nothing is read before they are known. */
  businessId: string | undefined;
  /** Only what was uploaded for this. */
  purpose?: string | undefined;
  /** Only the files of this customer. With null it is not known yet whose. */
  customerId?: string | null;
}

/** The files of a business, page by page, the newest first, and where each can be seen. */
export function useMediaAssets({ businessId, purpose, customerId }: MediaChoice) {
  const { data, ...query } = useInfiniteQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.COLLECTION],
    queryKey:
      customerId === undefined
        ? QUERY_KEYS.media.list(businessId, purpose)
        : QUERY_KEYS.media.byCustomer(businessId, customerId),
    queryFn: ({ pageParam: lastKey }) =>
      callListAssets({
        businessId: businessId ?? "",
        lastKey,
        ...(purpose && { purpose }),
        ...(customerId && { customerId }),
      }),
    initialPageParam: null as string | null,
    getNextPageParam: ({ lastKey }) => lastKey,
    enabled: Boolean(businessId) && customerId !== null,
  });
  const assets = useMemo(() => data?.pages.flatMap((page) => page.assets) ?? [], [data]);
  const privateIds = assets
    .filter(({ visibility }) => visibility === "private")
    .map(({ assetId }) => assetId);
  const { data: signedUrls } = useBatchSignedUrls(businessId, privateIds);
  const viewer = useMemo(() => ({ signedUrls, isNative: isNativeRuntime() }), [signedUrls]);
  return {
    assets,
    /** Of the smaller picture, where there is one. */
    assetUrlMap: useMemo(() => buildAssetUrlMap(assets, viewer), [assets, viewer]),
    findWholePicture: (asset: MediaAsset) => resolveAssetUrl({ ...asset, thumbnailS3Key: undefined }, viewer),
    ...query,
  };
}

import { useQuery } from "@tanstack/react-query";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { isAssetHostUrl, toThumbnailUrl, urlExists } from "./noteImageAddresses.ts";

/** The address to show a picture at: that of its smaller copy where one is wanted and there. */
export function useCachedImageUrl(address: string | undefined, prefersThumbnail: boolean) {
  const { data, isLoading, error } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.STATIC],
    queryKey: QUERY_KEYS.imageCache.url(address, prefersThumbnail),
    async queryFn() {
      if (!address) return null;
      const thumbnail = toThumbnailUrl(address);
      return (await urlExists(thumbnail)) ? thumbnail : address;
    },
    enabled: prefersThumbnail && address !== undefined && isAssetHostUrl(address),
  });
  return { cachedImageUrl: data ?? address, isLoading, error };
}

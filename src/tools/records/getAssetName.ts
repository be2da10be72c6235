import type { MediaAsset } from "../../../contracts/records/MediaAsset.ts";

/** The name of a stored file, which is the end of its key. */
export const getAssetName = ({ s3Key }: MediaAsset): string | undefined =>
  s3Key?.split("/").at(-1) || undefined;

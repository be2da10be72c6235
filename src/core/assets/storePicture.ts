import { logger } from "../logging/logger.ts";
import type { NewAsset } from "./callAddAsset.ts";

/**
 * Stores a form's picture and gives its public address, or null when it could not be stored. The code that stores
 * files comes with the first of them: most records are saved without a new picture.
 */
export async function storePicture(picture: NewAsset): Promise<string | null> {
  try {
    const { uploadAssetForUrl } = await import("./callAddAsset.ts");
    return await uploadAssetForUrl(picture);
  } catch (failure) {
    logger.error("The code that stores pictures could not be loaded", failure);
    return null;
  }
}

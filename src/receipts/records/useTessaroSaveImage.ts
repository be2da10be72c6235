import { type RefObject, useRef } from "react";
import { logger } from "../../core/logging/logger.ts";

/** Saves the element behind `printRef` as a JPEG of twice its size. */
export function useTessaroSaveImage(givenRef?: RefObject<HTMLDivElement | null>) {
  const ownRef = useRef<HTMLDivElement>(null);
  const printRef = givenRef ?? ownRef;

  /** Rejects when no picture was handed over. */
  async function onSaveReceiptImage(imageName?: string): Promise<void> {
    const receipt = printRef.current;
    if (!receipt) return;
    try {
      const { saveReceiptImage } = await import("./saveReceiptImage.ts");
      await saveReceiptImage(receipt, imageName);
    } catch (failure) {
      logger.error("Failed to save receipt image", failure, {
        tags: { source: "useTessaroSaveImage", imageName: imageName || "receipt" },
        extra: { imageCount: receipt.querySelectorAll("img").length },
      });
      throw failure;
    }
  }

  return { printRef, onSaveReceiptImage };
}

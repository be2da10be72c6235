/*
 * Checks how sizes are written and from which address a file is shown, as tables of inputs and
 * expected results.
 */
import { expect, test } from "vitest";
import { resolveAssetUrl } from "./assetAddresses.ts";
import { formatStorageSize } from "./formatStorageSize.ts";

// Units step by 1024: 1536 / 1024 is 1.5, and 1,234,567 / 1,048,576 rounds to 1.18. GB is the
// largest, so five times 1024 GB stays 5120 GB.
test.each([
  [0, "0 Bytes"],
  [1023, "1023 Bytes"],
  [1536, "1.5 KB"],
  [1_234_567, "1.18 MB"],
  [5 * 1024 ** 4, "5120 GB"],
])("%i bytes are %s", (bytes, text) => {
  expect(formatStorageSize(bytes)).toBe(text);
});

const signedUrls = { a: { url: "https://signed.my/a" } };

test.each([
  [
    "a picture with a smaller copy",
    { s3Key: "a.jpg", thumbnailS3Key: "https://x.my/t.jpg" },
    "https://x.my/t.jpg",
  ],
  [
    "a private file of the first store",
    { visibility: "private" } as const,
    "https://asset-storage.orvella.example/a.jpg",
  ],
  ["a public file", { bucket: "new" }, "https://assets.orvella.example/a.jpg"],
  [
    "a private file",
    { bucket: "new", visibility: "private" } as const,
    "https://private-assets.orvella.example/a.jpg",
  ],
  ["a file without a key", { s3Key: "" }, undefined],
])("%s is shown from its place", (_name, fields, address) => {
  // The fields of the row come last and so replace the key given here.
  const asset = { assetId: "a", s3Key: "a.jpg", ...fields };
  expect(resolveAssetUrl(asset, { isNative: false })).toBe(address);
});

test("the phone shell shows a private file by its signed address alone", () => {
  const asset = { assetId: "a", s3Key: "a.jpg", bucket: "new", visibility: "private" } as const;
  expect(resolveAssetUrl(asset, { isNative: true, signedUrls })).toBe("https://signed.my/a");
  // Without a signed address there is none at all, rather than the one that a browser would get.
  expect(resolveAssetUrl(asset, { isNative: true })).toBeUndefined();
});

/*
 * Checks both ways to a smaller copy: another path on the delivery host, another host for storage.
 */
import { expect, test } from "vitest";
import { isAssetHostUrl, toThumbnailUrl } from "./noteImageAddresses.ts";

test.each([
  ["https://assets.orvella.example/b1/a.jpg?v=2", "https://assets.orvella.example/thumbnails/b1/a.jpg?v=2"],
  ["https://asset-storage.orvella.example/b1/a.jpg", "https://asset-thumbnails.orvella.example/b1/a.jpg"],
  ["https://elsewhere.example/assets.orvella.example/a.jpg", null],
  ["/files/a.jpg", null],
])("the smaller copy of %s lies at %s", (address, thumbnail) => {
  // The host is asked first, as in the hook: toThumbnailUrl would move a foreign address to the
  // thumbnail host and throw on a relative one.
  expect(isAssetHostUrl(address) ? toThumbnailUrl(address) : null).toBe(thumbnail);
});

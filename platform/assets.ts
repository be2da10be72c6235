// File storage: an asset waits for its file, takes it without a sign-in, and is then served to everybody.
import { randomUUID } from "node:crypto";
import type { AssetConfirmation, AssetPlace, AssetUpload } from "../contracts/services/AssetCalls.ts";
import type { PlatformTools } from "./defineService.ts";
import type { RecordStore } from "./RecordStore.ts";
import { found } from "./services/found.ts";

export const FILES_ADDRESS = "/files";

interface Asset extends AssetUpload, Partial<AssetConfirmation> {
  assetId: string;
  businessId: string;
  /** Part of the upload's address, which is good until the upload is confirmed. */
  ticket?: string;
  createdAt: number;
}

const shelfOfAssets = (store: RecordStore) => store.shelf<Asset>("assets");
const shelfOfFiles = (store: RecordStore) => store.shelf<{ base64: string }>("files");

export function addAsset(tools: PlatformTools, businessId: string, upload: AssetUpload): AssetPlace {
  const { store, now, origin } = tools;
  const assetId = randomUUID();
  const ticket = randomUUID();
  const asset: Asset = { ...upload, assetId, businessId, ticket, createdAt: now() };
  shelfOfAssets(store).put(businessId, assetId, asset, asset.createdAt);
  const path = [businessId, `${assetId}.${upload.fileExtension}`].map(encodeURIComponent).join("/");
  const publicUrl = `${origin}${FILES_ADDRESS}/${path}`;
  return { presignedUrl: `${publicUrl}?ticket=${ticket}`, assetId, publicUrl, visibility: "public" };
}

export function confirmAsset(
  store: RecordStore,
  businessId: string,
  assetId: string,
  confirmation: AssetConfirmation,
): void {
  const asset = found(shelfOfAssets(store).get(businessId, assetId));
  shelfOfAssets(store).put(businessId, assetId, { ...asset, ...confirmation, ticket: undefined });
}

export async function answerFile(request: Request, store: RecordStore): Promise<Response> {
  const { pathname, searchParams } = new URL(request.url);
  const [businessId = "", name = ""] = pathname
    .slice(FILES_ADDRESS.length + 1)
    .split("/")
    .map(decodeURIComponent);
  const [assetId = ""] = name.split(".");
  const asset = shelfOfAssets(store).get(businessId, assetId);
  if (request.method === "PUT") {
    if (asset?.ticket === undefined || asset.ticket !== searchParams.get("ticket")) {
      return new Response("Forbidden", { status: 403 });
    }
    const base64 = Buffer.from(await request.arrayBuffer()).toString("base64");
    shelfOfFiles(store).put(businessId, assetId, { base64 });
    return new Response(null);
  }
  const file = shelfOfFiles(store).get(businessId, assetId);
  if (asset === undefined || file === undefined) return new Response("Not found", { status: 404 });
  return new Response(Buffer.from(file.base64, "base64"), {
    headers: {
      "Content-Type": asset.fileType || "application/octet-stream",
      // The file came from outside and is served from the dashboard's own address.
      "Content-Security-Policy": "sandbox; default-src 'none'; style-src 'unsafe-inline'",
      "X-Content-Type-Options": "nosniff",
    },
  });
}

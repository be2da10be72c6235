// File storage: an asset waits for its file, takes it without a sign-in, and is then served to everybody.
import { randomUUID } from "node:crypto";
import { LIST_OPERATOR } from "../contracts/lists.ts";
import type { MediaAsset } from "../contracts/records/MediaAsset.ts";
import type { StorageUsage } from "../contracts/records/StorageUsage.ts";
import type {
  AssetConfirmation,
  AssetListAnswer,
  AssetListRequest,
  AssetPlace,
  AssetUpload,
  SignedAddresses,
} from "../contracts/services/AssetCalls.ts";
import type { PlatformTools } from "./defineService.ts";
import type { RecordStore } from "./RecordStore.ts";
import { Refusal } from "./Refusal.ts";
import { answerList } from "./services/answerList.ts";
import { found } from "./services/found.ts";

export const FILES_ADDRESS = "/files";

interface Asset extends Omit<AssetUpload, "filePurpose">, Partial<AssetConfirmation> {
  /** None for what the platform has made itself. */
  filePurpose?: AssetUpload["filePurpose"];
  assetId: string;
  businessId: string;
  /** Part of the upload's address, which is good for a while, or until the upload is confirmed. */
  ticket?: string;
  createdAt: number;
  /** Unix seconds, for what is only handed over. */
  expiresAt?: number;
}

const HANDED_OVER_FOR = 15 * 60;

const shelfOfAssets = (store: RecordStore) => store.shelf<Asset>("assets");
const shelfOfFiles = (store: RecordStore) => store.shelf<{ base64: string }>("files");

/** Without a purpose it is a file that only the platform reads. */
export function addAsset(
  tools: PlatformTools,
  businessId: string,
  upload: Omit<AssetUpload, "filePurpose"> & Pick<Asset, "filePurpose">,
): AssetPlace {
  const { store, now, origin } = tools;
  const assetId = randomUUID();
  const ticket = randomUUID();
  const asset: Asset = { ...upload, assetId, businessId, ticket, createdAt: now() };
  shelfOfAssets(store).put(businessId, assetId, asset, asset.createdAt);
  const publicUrl = origin + toFilePath(asset);
  return { presignedUrl: `${publicUrl}?ticket=${ticket}`, assetId, publicUrl, visibility: "public" };
}

/** Once, by whoever has just uploaded the file: what is stored is nobody's to relabel. */
export function confirmAsset(
  store: RecordStore,
  businessId: string,
  assetId: string,
  { sizeBytes, linkedEntityId, linkedEntityType }: AssetConfirmation,
): void {
  const asset = findAsset(store, businessId, assetId);
  if (asset.ticket === undefined) throw new Refusal(409, "This file has been confirmed already");
  const confirmed = { ...asset, sizeBytes, linkedEntityId, linkedEntityType, ticket: undefined };
  shelfOfAssets(store).put(businessId, assetId, confirmed);
}

export const findAsset = (store: RecordStore, businessId: string, assetId: string): Asset =>
  found(shelfOfAssets(store).get(businessId, assetId));

export const toFilePath = ({ businessId, assetId, fileExtension }: Asset) =>
  `${FILES_ADDRESS}/${[businessId, `${assetId}.${fileExtension}`].map(encodeURIComponent).join("/")}`;

/** The newest first. */
export function listAssets(
  { store, origin }: Pick<PlatformTools, "store" | "origin">,
  businessId: string,
  { pagination, purpose, customerId }: AssetListRequest,
): AssetListAnswer {
  const filters = Object.entries({ filePurpose: purpose, customerId }).flatMap(([key, value]) =>
    value ? [{ key, operator: LIST_OPERATOR.EQUALS, value }] : [],
  );
  const answer = answerList(
    shelfOfAssets(store),
    businessId,
    { pagination: { pageSize: 30, ...pagination }, filters },
    // An upload that was never confirmed has brought no file.
    { newestFirst: true, searchIn: [], always: [{ fields: ["sizeBytes"], operator: ">", value: 0 }] },
  );
  const { lastEvaluatedKey } = answer.pagination;
  return {
    assets: answer.result.map((asset) => describeAsset(asset, origin)),
    lastKey: lastEvaluatedKey ? JSON.stringify(lastEvaluatedKey) : null,
  };
}

/** In bytes, by the id of the business. */
export const quotasOf = (store: RecordStore) => store.shelf<{ maxBytes: number }>("storageQuotas");
const DEFAULT_QUOTA = 1024 ** 3;

export function measureStorage(store: RecordStore, businessId: string): StorageUsage {
  const empty = () => ({ count: 0, sizeBytes: 0 });
  const byCategory = { images: empty(), documents: empty(), videos: empty() };
  for (const { fileType, sizeBytes = 0 } of shelfOfAssets(store).list(businessId)) {
    if (sizeBytes === 0) continue;
    const [kind] = fileType.split("/");
    const category = kind === "image" ? "images" : kind === "video" ? "videos" : "documents";
    byCategory[category].count += 1;
    byCategory[category].sizeBytes += sizeBytes;
  }
  const sizeBytes = Object.values(byCategory).reduce((sum, files) => sum + files.sizeBytes, 0);
  const { maxBytes } = quotasOf(store).get(businessId, businessId) ?? { maxBytes: DEFAULT_QUOTA };
  return {
    quota: { usagePercent: (sizeBytes / maxBytes) * 100, maxBytes },
    total: { sizeBytes },
    byCategory,
  };
}

const describeAsset = (asset: Asset, origin: string): MediaAsset => ({
  assetId: asset.assetId,
  s3Key: origin + toFilePath(asset),
  visibility: "public",
  purpose: asset.filePurpose,
  sizeBytes: asset.sizeBytes,
  mimeType: asset.fileType,
  uploadedAt: asset.createdAt,
  customerId: asset.customerId,
});

/** Every file is served to everybody, so its address needs no signature. */
export const signAddresses = (
  { store, origin }: Pick<PlatformTools, "store" | "origin">,
  businessId: string,
  assetIds: string[],
): SignedAddresses =>
  Object.fromEntries(
    assetIds.flatMap((assetId) => {
      const asset = shelfOfAssets(store).get(businessId, assetId);
      return asset ? [[assetId, { url: origin + toFilePath(asset) }]] : [];
    }),
  );

/** The files of one customer become those of another. */
export function moveAssets(store: RecordStore, businessId: string, from: string, to: string): void {
  const filters = [{ fields: ["customerId"], operator: LIST_OPERATOR.EQUALS, value: from }];
  for (const asset of shelfOfAssets(store).list(businessId, { filters })) {
    shelfOfAssets(store).put(businessId, asset.assetId, { ...asset, customerId: to });
  }
}

export function deleteAsset(store: RecordStore, businessId: string, assetId: string): void {
  shelfOfAssets(store).remove(businessId, assetId);
  shelfOfFiles(store).remove(businessId, assetId);
}

interface StoredFile extends Omit<AssetUpload, "fileExtension"> {
  businessId: string;
  /** With its ending. */
  name: string;
  content: string;
  at: number;
  /** Of the photograph that a drawing stands for. */
  sizeBytes?: number;
}

/** Puts a file there as if it had been uploaded, and answers its path. */
export function storeFile(
  store: RecordStore,
  { businessId, name, content, at, ...upload }: StoredFile,
): string {
  const [assetId = "", fileExtension = ""] = name.split(".");
  const sizeBytes = Buffer.byteLength(content);
  const asset: Asset = { sizeBytes, ...upload, fileExtension, assetId, businessId, createdAt: at };
  shelfOfAssets(store).put(businessId, assetId, asset, at);
  shelfOfFiles(store).put(businessId, assetId, { base64: Buffer.from(content).toString("base64") });
  return toFilePath(asset);
}

/** Serves a file that the platform has made for a while, under an address that nobody can guess. No list has it. */
export function offerDownload(
  { store, now, origin }: PlatformTools,
  businessId: string,
  { content, ...file }: Pick<Asset, "fileType" | "fileExtension"> & { content: Uint8Array },
): string {
  const createdAt = now();
  const expiresAt = createdAt + HANDED_OVER_FOR;
  const asset: Asset = { ...file, assetId: randomUUID(), businessId, createdAt, expiresAt };
  shelfOfAssets(store).put(businessId, asset.assetId, asset, asset.createdAt);
  shelfOfFiles(store).put(businessId, asset.assetId, { base64: Buffer.from(content).toString("base64") });
  return origin + toFilePath(asset);
}

/** Undefined if the address is that of no file of this business. */
export function readStoredFile(store: RecordStore, businessId: string, address: string) {
  const [assetId = ""] = address.slice(address.lastIndexOf("/") + 1).split(".");
  const asset = shelfOfAssets(store).get(businessId, assetId);
  const file = shelfOfFiles(store).get(businessId, assetId);
  return asset && file && { extension: asset.fileExtension, bytes: Buffer.from(file.base64, "base64") };
}

/** What the platform alone reads has neither a purpose nor an end. */
const isServed = ({ filePurpose, expiresAt }: Asset, now: number) =>
  expiresAt === undefined ? filePurpose !== undefined : now <= expiresAt;

export async function answerFile(
  request: Request,
  { store, now }: Pick<PlatformTools, "store" | "now">,
): Promise<Response> {
  const { pathname, searchParams } = new URL(request.url);
  const [businessId = "", name = ""] = pathname
    .slice(FILES_ADDRESS.length + 1)
    .split("/")
    .map(decodeURIComponent);
  const [assetId = ""] = name.split(".");
  const asset = shelfOfAssets(store).get(businessId, assetId);
  if (request.method === "PUT") {
    const isMeant = asset?.ticket !== undefined && asset.ticket === searchParams.get("ticket");
    if (!isMeant || now() > asset.createdAt + HANDED_OVER_FOR) {
      return new Response("Forbidden", { status: 403 });
    }
    const base64 = Buffer.from(await request.arrayBuffer()).toString("base64");
    shelfOfFiles(store).put(businessId, assetId, { base64 });
    return new Response(null);
  }
  const file = shelfOfFiles(store).get(businessId, assetId);
  if (asset === undefined || file === undefined || !isServed(asset, now())) {
    return new Response("Not found", { status: 404 });
  }
  const policy = "default-src 'none'; style-src 'unsafe-inline'";
  return new Response(Buffer.from(file.base64, "base64"), {
    headers: {
      "Content-Type": asset.fileType || "application/octet-stream",
      // The file came from outside and is served from the dashboard's own address. Safari shows no PDF in a sandbox.
      "Content-Security-Policy": asset.fileType === "application/pdf" ? policy : `sandbox; ${policy}`,
      "X-Content-Type-Options": "nosniff",
    },
  });
}

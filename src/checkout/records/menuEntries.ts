// Which tiles the menu shows, in which order and how large.
import { CATALOGUE_TYPE } from "../../../contracts/catalogue.ts";
import type { CataloguePackage } from "../../../contracts/records/CataloguePackage.ts";
import type { MenuLayoutTab } from "../../../contracts/records/PosSettings.ts";
import type { Product } from "../../../contracts/records/Product.ts";
import type { Service } from "../../../contracts/records/Service.ts";
import type { TagLabel } from "../../../contracts/records/Tag.ts";
import type { Discount, Voucher } from "../../../contracts/records/Voucher.ts";
import { foldText } from "../../../rules/foldText.ts";

export interface MenuRecords {
  [CATALOGUE_TYPE.SERVICE]: Service;
  [CATALOGUE_TYPE.PRODUCT]: Product;
  [CATALOGUE_TYPE.PACKAGE]: CataloguePackage;
  [CATALOGUE_TYPE.DISCOUNT]: Discount;
  [CATALOGUE_TYPE.VOUCHER]: Voucher;
}
export type MenuKind = keyof MenuRecords;
export type MenuRecord = MenuRecords[MenuKind];

export interface MenuEntry {
  type: MenuKind;
  id: string;
  record: MenuRecord;
}

interface MenuFilter {
  searchText: string;
  tagId?: string;
}

export const TILE_GAP = 8;
const NARROWEST_TILE = 140;
const WIDEST_TILE = 160;

export function computeTileGeometry(width: number, tileDisplayMode?: "text" | "image") {
  const rowHeight = (tileDisplayMode === "image" ? 240 : 160) + TILE_GAP;
  if (!(Number.isFinite(width) && width > 0)) return { tilesPerRow: 1, tileWidth: NARROWEST_TILE, rowHeight };
  const inner = width - 2 * TILE_GAP;
  const tilesPerRow = Math.max(1, Math.floor((inner + TILE_GAP) / (NARROWEST_TILE + TILE_GAP)));
  const tileWidth = Math.min((inner - (tilesPerRow - 1) * TILE_GAP) / tilesPerRow, WIDEST_TILE);
  return { tilesPerRow, tileWidth, rowHeight };
}

const ID_FIELDS = {
  Service: "serviceId",
  Product: "productId",
  Package: "packageId",
  Discount: "discountId",
  Voucher: "voucherId",
} as const;

export const isMenuKind = (type: string): type is MenuKind => Object.hasOwn(ID_FIELDS, type);

export function toMenuEntry(type: MenuKind, record: MenuRecord): MenuEntry {
  const ids: Partial<Record<(typeof ID_FIELDS)[MenuKind], string>> = record;
  return { type, id: ids[ID_FIELDS[type]] ?? "", record };
}

/** The merchant's tiles in the merchant's order, each once. What is no longer in the catalogue is left out. */
export function resolveCustomTab(
  tab: MenuLayoutTab | undefined,
  findRecord: (type: MenuKind, id: string) => MenuRecord | null | undefined,
): MenuEntry[] {
  const items = new Map(tab?.items?.map((item) => [`${item.type} ${item.id}`, item]));
  return [...items.values()].flatMap(({ type, id }) => {
    if (!isMenuKind(type)) return [];
    const record = findRecord(type, id);
    return record ? [{ type, id, record }] : [];
  });
}

export function filterMenuItems(
  entries: readonly MenuEntry[],
  { searchText, tagId }: MenuFilter,
): MenuEntry[] {
  // A phone's keyboard puts a space behind a suggested word.
  const wanted = foldText(searchText).trim();
  return entries.filter(
    ({ record }) =>
      record.status !== "inactive" &&
      record.name &&
      foldText(record.name).includes(wanted) &&
      (tagId === undefined || listTagIds(record).includes(tagId)),
  );
}

function listTagIds(record: MenuRecord): string[] {
  const tags = ("tagIds" in record ? record.tagIds : undefined) ?? record.tags ?? [];
  return tags.map((tag) => (typeof tag === "string" ? tag : tag.tagId));
}

const { compare } = new Intl.Collator(undefined, { sensitivity: "base" });

export const sortMenuItemsByName = (entries: readonly MenuEntry[]): MenuEntry[] =>
  entries.toSorted((one, other) => compare(one.record.name ?? "", other.record.name ?? ""));

/** Each tag of the records once, by its label. */
export function listMenuTags(records: readonly MenuRecord[]): TagLabel[] {
  const tags = new Map<string, TagLabel>();
  for (const record of records) {
    for (const tag of ("tagsFull" in record ? record.tagsFull : record.tags) ?? []) {
      if (typeof tag !== "string" && tag.tagId && !tags.has(tag.tagId)) tags.set(tag.tagId, tag);
    }
  }
  return [...tags.values()].sort((one, other) => compare(one.label ?? "", other.label ?? ""));
}

export const cutIntoRows = <Entry>(entries: readonly Entry[], perRow: number): Entry[][] =>
  Array.from({ length: Math.ceil(entries.length / perRow) }, (_, row) =>
    entries.slice(row * perRow, (row + 1) * perRow),
  );

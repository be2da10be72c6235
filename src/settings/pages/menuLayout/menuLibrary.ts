// What the catalogue offers to the tabs of the till's menu.
import type { CataloguePackage } from "../../../../contracts/records/CataloguePackage.ts";
import type { MenuLayoutItem } from "../../../../contracts/records/PosSettings.ts";
import type { Product } from "../../../../contracts/records/Product.ts";
import type { Service } from "../../../../contracts/records/Service.ts";
import type { Discount, Voucher } from "../../../../contracts/records/Voucher.ts";

/**
 * The ids other than "All" equal the tile types, as offerTiles compares the two directly.
 * LibraryView is derived from this list, so a new view is added here.
 */
export const LIBRARY_VIEWS = [
  { id: "All", i18nLabel: "All" },
  { id: "Service", i18nLabel: "Services" },
  { id: "Product", i18nLabel: "Products" },
  { id: "Package", i18nLabel: "Packages" },
  { id: "Discount", i18nLabel: "Discounts" },
  { id: "Voucher", i18nLabel: "Vouchers" },
] as const;
export type LibraryView = (typeof LIBRARY_VIEWS)[number]["id"];

/** Lower than at the till: there is no price to show. */
export const TILE_SIZE = { width: "100%", height: 112 };

interface Catalogue {
  services: readonly Service[];
  products: readonly Product[];
  packages: readonly CataloguePackage[];
  discounts: readonly Discount[];
  vouchers: readonly Voucher[];
}

/**
 * Search texts stay beside the tile, not in it, so the tile can go into a layout as it is.
 */
interface LibraryEntry {
  tile: MenuLayoutItem;
  /** Its name and description in lower case. */
  texts: string[];
}

/**
 * Entries come out by kind, in the order written below. Services, discounts and vouchers must be
 * active; products and packages are taken whatever their status. An entry without an id is
 * dropped, since tabs tell tiles apart by it.
 */
export function listLibrary({
  services,
  products,
  packages,
  discounts,
  vouchers,
}: Catalogue): LibraryEntry[] {
  const isActive = ({ status }: { status?: string }) => status === "active";
  return [
    ...services.filter(isActive).map((item) => toEntry(item, "Service", item.serviceId)),
    ...products.map((item) => toEntry(item, "Product", item.productId)),
    ...packages.map((item) => toEntry(item, "Package", item.packageId)),
    ...discounts.filter(isActive).map((item) => toEntry(item, "Discount", item.discountId)),
    ...vouchers.filter(isActive).map((item) => toEntry(item, "Voucher", item.voucherId)),
  ].filter(({ tile }) => tile.id);
}

/** The tiles of a view that hold the text and are not in the tab yet. */
export function offerTiles(
  library: readonly LibraryEntry[],
  view: LibraryView,
  filterText: string,
  inTab: readonly MenuLayoutItem[] = [],
): MenuLayoutItem[] {
  const taken = new Set(inTab.map(({ id }) => id));
  // Trimmed and lowered to match the prepared texts: "Hair " becomes "hair" and finds "For HAIR".
  // An empty search matches every text, but an entry with neither name nor description has no text
  // to match and is not offered.
  const wanted = filterText.trim().toLowerCase();
  return library
    .filter(({ tile }) => (view === "All" || view === tile.type) && !taken.has(tile.id))
    .filter(({ texts }) => texts.some((text) => text.includes(wanted)))
    .map(({ tile }) => tile);
}

function toEntry(
  { name, description, colorCode }: { name?: string; description?: string; colorCode?: string },
  type: MenuLayoutItem["type"],
  id: string,
): LibraryEntry {
  // A missing name or description yields an empty list, which flatMap drops, so texts holds
  // strings alone.
  return {
    tile: { id, type, title: name, color: colorCode },
    texts: [name, description].flatMap((text) => (text ? String(text).toLowerCase() : [])),
  };
}

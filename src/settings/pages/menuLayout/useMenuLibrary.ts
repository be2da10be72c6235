/*
 * Reads the five catalogue lists and turns them into what the menu editor needs: searchable
 * entries, a way to title stored tiles, and the joint state of loading and failure. The page loads
 * as long as one list does, and failed keeps the lists that have an error.
 */
import { useMemo } from "react";
import type { MenuLayoutItem } from "../../../../contracts/records/PosSettings.ts";
import { useDiscounts } from "../../../catalogue/records/useDiscounts.ts";
import { usePackages } from "../../../catalogue/records/usePackages.ts";
import { useProducts } from "../../../catalogue/records/useProducts.ts";
import { useServices } from "../../../catalogue/records/useServices.ts";
import { useVouchers } from "../../../catalogue/records/useVouchers.ts";
import { listLibrary } from "./menuLibrary.ts";

export type MenuLibrary = ReturnType<typeof useMenuLibrary>;

/** What the current branch offers, and the vouchers of all branches. */
export function useMenuLibrary() {
  const lists = [
    useServices(),
    useProducts(),
    usePackages(),
    useDiscounts(),
    useVouchers({ filter: "none" }),
  ] as const;
  const [{ services }, { products }, { packages }, { discounts }, { vouchers }] = lists;
  // The lookups come from the same five results, so the hooks are not called twice.
  const [
    { getServiceById },
    { getProductById },
    { getPackageById },
    { getDiscountById },
    { getVoucherById },
  ] = lists;
  return {
    /** A tile that was stored without its title would be blank. */
    withTitle(tile: MenuLayoutItem): MenuLayoutItem {
      // A stored title wins over the present name in the catalogue.
      if (tile.title) return tile;
      const { id } = tile;
      const item =
        getServiceById(id) ??
        getProductById(id) ??
        getPackageById(id) ??
        getDiscountById(id) ??
        getVoucherById(id);
      // The order matters: the catalogue's colour comes before the tile and gives way to the
      // tile's own, while the title comes after it. An item that is not found, or has no name,
      // shows "-".
      return { color: item?.colorCode, ...tile, title: item?.name || "-" };
    },
    entries: useMemo(
      () => listLibrary({ services, products, packages, discounts, vouchers }),
      [services, products, packages, discounts, vouchers],
    ),
    isLoading: lists.some((list) => list.isLoading),
    failed: lists.filter((list) => list.error),
  };
}

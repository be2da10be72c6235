/*
 * Reads services, products, packages, discounts and vouchers through their own hooks and gives
 * them the same fields, so that a caller can pick a list by kind and treat it like the others. All
 * are read whichever tab is open, because hooks may not be called conditionally and a custom tab
 * can mix kinds.
 */
import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import { useDiscounts } from "../../../catalogue/records/useDiscounts.ts";
import { usePackages } from "../../../catalogue/records/usePackages.ts";
import { useProducts } from "../../../catalogue/records/useProducts.ts";
import { useServices } from "../../../catalogue/records/useServices.ts";
import { useVouchers } from "../../../catalogue/records/useVouchers.ts";
import type { MenuKind, MenuRecord } from "../../records/menuEntries.ts";

interface MenuList {
  /** What the current branch offers. */
  records: readonly MenuRecord[];
  /** Finds the records of other branches too. */
  getById: (id: string) => MenuRecord | null | undefined;
  isLoading: boolean;
  error: Error | null;
  refreshData: () => unknown;
}

/** The five lists that the menu shows, in one shape. */
export function useMenuCatalogue(): Record<MenuKind, MenuList> {
  const services = useServices();
  const products = useProducts();
  const packages = usePackages();
  const discounts = useDiscounts();
  const vouchers = useVouchers();
  // This object and its entries are new on each render, so a memo should depend on `records` or
  // `getById` and not on an entry.
  return {
    [CATALOGUE_TYPE.SERVICE]: { ...services, records: services.services, getById: services.getServiceById },
    [CATALOGUE_TYPE.PRODUCT]: { ...products, records: products.products, getById: products.getProductById },
    [CATALOGUE_TYPE.PACKAGE]: { ...packages, records: packages.packages, getById: packages.getPackageById },
    [CATALOGUE_TYPE.DISCOUNT]: {
      ...discounts,
      records: discounts.discounts,
      getById: discounts.getDiscountById,
    },
    [CATALOGUE_TYPE.VOUCHER]: { ...vouchers, records: vouchers.vouchers, getById: vouchers.getVoucherById },
  };
}

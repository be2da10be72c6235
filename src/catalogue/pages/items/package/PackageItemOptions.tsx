// What the rows of a package choose from, gathered once for the whole table.
import { createContext, type ReactNode, use, useMemo } from "react";
import type { PackageItem } from "../../../../../contracts/records/CataloguePackage.ts";
import type { Price } from "../../../../../contracts/records/Price.ts";
import type { SelectItem } from "../../../../design-system/selects/SelectItem.ts";
import { useProducts } from "../../../records/useProducts.ts";
import { useServices } from "../../../records/useServices.ts";
import { useVouchers } from "../../../records/useVouchers.ts";

/**
 * The data goes along with the option because chooseItem copies the name and price from it into
 * the row.
 */
type ItemOption = SelectItem<string> & { data: { name?: string; price?: Price } };

interface PackageItemOptions extends Pick<ReturnType<typeof useServices>, "getServiceById"> {
  /**
   * Being a Record over the row types, this needs an entry for each of them, or it does not
   * compile. Top-ups get an empty list, as they have no item to choose.
   */
  optionsByType: Record<PackageItem["type"], readonly ItemOption[]>;
}

const Context = createContext<PackageItemOptions | undefined>(undefined);

export function PackageItemOptionsProvider({ children }: { children: ReactNode }) {
  const { getServiceOptions, getServiceById } = useServices();
  const { productOptions } = useProducts();
  const { getVoucherOptions } = useVouchers({ filter: "none" });
  // The cells of all rows read this one object. It is rebuilt when one of the four sources
  // changes; a new object on each render would redraw every cell that uses the context.
  const value = useMemo(
    () => ({
      optionsByType: {
        Service: getServiceOptions(),
        Product: productOptions,
        Voucher: getVoucherOptions(),
        Topup: [],
      },
      getServiceById,
    }),
    [getServiceOptions, productOptions, getVoucherOptions, getServiceById],
  );
  return <Context value={value}>{children}</Context>;
}

export function usePackageItemOptions(): PackageItemOptions {
  // The context starts as undefined, so a cell outside the provider fails with a clear error
  // instead of showing empty lists.
  const options = use(Context);
  if (options) return options;
  throw new Error("usePackageItemOptions must be used within PackageItemOptionsProvider");
}

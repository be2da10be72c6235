/*
 * Offers the packages with lookups, writes and picker options by way of the shared catalogue list.
 * PACKAGE_LIST adapts the package calls, which take one object of named fields, to the form that a
 * held list expects.
 */
import { useCallback } from "react";
import type { CataloguePackage } from "../../../contracts/records/CataloguePackage.ts";
import type { HeldList } from "../../core/cache/HeldList.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { toPackageOption } from "./catalogueOptions.ts";
import { deletePackage, listPackages, upsertPackage } from "./packageCalls.ts";
import { type CatalogueReader, useCatalogueList } from "./useCatalogueList.ts";

export const PACKAGE_LIST: HeldList<CataloguePackage> = {
  name: "package",
  idField: "packageId",
  key: QUERY_KEYS.packages.list,
  // An answer without a result counts as an empty list.
  list: async ({ businessId }) => (await listPackages({ businessId })).result ?? [],
  put: ({ businessId }, orvellaPackage) => upsertPackage({ businessId, orvellaPackage }),
  remove: ({ businessId }, packageId) => deletePackage({ businessId, packageId }),
};

export function usePackages(reader: CatalogueReader = {}) {
  const currency = useAppContext().business?.currency;
  // The option depends on the currency, so the function is made here and changes only with it. An
  // inline function would have the options sorted again on every render.
  const toOption = useCallback((offered: CataloguePackage) => toPackageOption(offered, currency), [currency]);
  const list = useCatalogueList(PACKAGE_LIST, reader, toOption);
  return {
    packages: list.items,
    ...list.reading,
    // A getter, so the options are built only when a reader asks for them. Spreading the result of
    // this hook reads it too and gives up that saving.
    get packageOptions() {
      return list.getOptions();
    },
    getPackageById: list.getById,
    getPackagesByIds: list.getByIds,
    updatePackage: list.save,
    deletePackage: list.remove,
    setPackagesCache: list.setCache,
  };
}

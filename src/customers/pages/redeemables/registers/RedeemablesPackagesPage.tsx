/*
 * Shows the packages that customers hold in one table. The file holds only configuration: REGISTER
 * tells the shared RegisterPage what to read, which columns and filters to build and which texts
 * to look up, and the store factory gives the table its id and first sorting. The provider has to
 * wrap RegisterPage, because the page works inside the store made by that factory.
 */
import type { CustomerCredit } from "../../../../../contracts/records/Redeemables.ts";
import { PackageFilterInput } from "../../../../catalogue/widgets/PackageFilterInput.tsx";
import { ROUTES } from "../../../../core/addresses/ROUTES.ts";
import { CollectionStoreProvider } from "../../../../design-system/collection/page/CollectionStoreProvider.tsx";
import type { CollectionStoreProps } from "../../../../design-system/collection/store/CollectionState.ts";
import { createCollectionStore } from "../../../../design-system/collection/store/createCollectionStore.ts";
import { callListRedeemableCredits } from "../../../records/redeemables/redeemableCalls.ts";
import { type Register, RegisterPage } from "./RegisterPage.tsx";
import { buildRedeemablesPackagesColumns } from "./registerColumns.tsx";
import { buildRegisterFilters } from "./registerFilters.ts";

/**
 * Built once at module level, so buildColumns keeps its identity between renders and RegisterPage
 * can memoise the columns on it.
 */
const REGISTER: Register<CustomerCredit> = {
  redeemablesType: "credits",
  href: ROUTES.CUSTOMERS_REDEEMABLES_PACKAGES,
  iconName: "package",
  i18nTitle: "RedeemablesPackages",
  i18nOne: "Package",
  i18nMany: "packages",
  i18nSearch: "SearchPackage",
  i18nEmpty: "NoRedeemablesPackagesDesc",
  filters: buildRegisterFilters({
    key: "packageId",
    propertyLabel: "Package",
    customInputComponent: PackageFilterInput,
  }),
  readPage: callListRedeemableCredits,
  buildColumns: buildRedeemablesPackagesColumns,
};

/**
 * initProps is spread last, so a table id or sorting that it carries replaces the one given here.
 * The sorting names the packageName column of buildRedeemablesPackagesColumns; rename both
 * together.
 */
const createRedeemablesPackagesStore = (initProps: CollectionStoreProps) =>
  createCollectionStore(
    {
      t_tableId: "tessaro-redeemables-packages",
      t_initColumnSorting: [{ id: "packageName", desc: false }],
      ...initProps,
    },
    { version: 3, storeName: "RedeemablesPackagesStore" },
  );

export const RedeemablesPackagesPage = () => (
  <CollectionStoreProvider createStore={createRedeemablesPackagesStore}>
    <RegisterPage register={REGISTER} />
  </CollectionStoreProvider>
);

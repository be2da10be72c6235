/*
 * Shows the vouchers that customers hold, as the counterpart of the packages page. Data and
 * control run through RegisterPage; what is set here is the voucher reader, the voucher columns, a
 * filter on voucherId and a table store of its own. Its separate table id and store name keep it
 * distinct from the packages table.
 */
import type { CustomerVoucher } from "../../../../../contracts/records/Redeemables.ts";
import { VoucherFilterInput } from "../../../../catalogue/widgets/VoucherFilterInput.tsx";
import { ROUTES } from "../../../../core/addresses/ROUTES.ts";
import { CollectionStoreProvider } from "../../../../design-system/collection/page/CollectionStoreProvider.tsx";
import type { CollectionStoreProps } from "../../../../design-system/collection/store/CollectionState.ts";
import { createCollectionStore } from "../../../../design-system/collection/store/createCollectionStore.ts";
import { callListRedeemableVouchers } from "../../../records/redeemables/redeemableCalls.ts";
import { type Register, RegisterPage } from "./RegisterPage.tsx";
import { buildRedeemablesVouchersColumns } from "./registerColumns.tsx";
import { buildRegisterFilters } from "./registerFilters.ts";

/**
 * CustomerVoucher binds readPage and buildColumns to the same record type, so a reader of credits
 * would not compile here.
 */
const REGISTER: Register<CustomerVoucher> = {
  redeemablesType: "vouchers",
  href: ROUTES.CUSTOMERS_REDEEMABLES_VOUCHERS,
  iconName: "voucher",
  i18nTitle: "RedeemablesVouchers",
  i18nOne: "Voucher",
  i18nMany: "vouchers",
  i18nSearch: "SearchVoucher",
  i18nEmpty: "NoRedeemablesVouchersDesc",
  filters: buildRegisterFilters({
    key: "voucherId",
    propertyLabel: "Voucher",
    customInputComponent: VoucherFilterInput,
  }),
  readPage: callListRedeemableVouchers,
  buildColumns: buildRedeemablesVouchersColumns,
};

/**
 * The first sorting is by voucherName, ascending since desc is false, and it has to name a column
 * that buildRedeemablesVouchersColumns defines. Values in initProps win over these defaults.
 */
const createRedeemablesVouchersStore = (initProps: CollectionStoreProps) =>
  createCollectionStore(
    {
      t_tableId: "tessaro-redeemables-vouchers",
      t_initColumnSorting: [{ id: "voucherName", desc: false }],
      ...initProps,
    },
    { version: 2, storeName: "RedeemablesVouchersStore" },
  );

export const RedeemablesVouchersPage = () => (
  <CollectionStoreProvider createStore={createRedeemablesVouchersStore}>
    <RegisterPage register={REGISTER} />
  </CollectionStoreProvider>
);

import { useMemo } from "react";
import { CATALOGUE_TYPE } from "../../../../../contracts/catalogue.ts";
import { usePackages } from "../../../../catalogue/records/usePackages.ts";
import { useProducts } from "../../../../catalogue/records/useProducts.ts";
import { useServices } from "../../../../catalogue/records/useServices.ts";
import type { CreditLine } from "../../../records/redeemables/listCreditGrants.ts";
import { useCustomerRedeemablesCredits } from "../../../records/redeemables/useCustomerRedeemablesCredits.ts";
import { useRedeemablesOwner } from "../useRedeemablesOwner.ts";
import { CreditLineFields, type PricedOption } from "./CreditLineFields.tsx";
import { GrantPage } from "./GrantPage.tsx";

const { PACKAGE, SERVICE, PRODUCT } = CATALOGUE_TYPE;

export function CreateCustomerCreditsPage() {
  const { createRedeemables } = useCustomerRedeemablesCredits(useRedeemablesOwner());
  const services = useServices();
  const products = useProducts();
  const packages = usePackages();
  const { getServiceOptions } = services;
  const { productOptions } = products;
  const { packageOptions, getPackageById } = packages;
  const options = useMemo(
    () => ({
      [SERVICE]: withPrices(getServiceOptions(), ({ price }) => price?.amount),
      [PRODUCT]: withPrices(productOptions, ({ price }) => price?.amount),
      [PACKAGE]: withPrices(packageOptions, ({ price_amount }) => price_amount),
    }),
    [getServiceOptions, productOptions, packageOptions],
  );
  return (
    <GrantPage<CreditLine>
      redeemablesType="credits"
      newLine={{ type: SERVICE, quantity: 1, itemId: "", itemName: "" }}
      sources={[services, products, packages]}
      grant={(items) => createRedeemables({ form: { items }, getPackageById })}
      renderLine={(index) => <CreditLineFields index={index} options={options} />}
    />
  );
}

/** Inactive ones can be chosen too: what a customer bought long ago may no longer be sold. */
const withPrices = <Data,>(
  options: readonly { value: string; label: string; data: Data }[],
  readPrice: (data: Data) => number | undefined,
): PricedOption[] => options.map(({ value, label, data }) => ({ value, label, price: readPrice(data) ?? 0 }));

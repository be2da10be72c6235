/*
 * Grants a customer services, products or packages as credits. The three catalogue hooks supply
 * the priced options for the line fields, and GrantPage is given grant to call with the lines.
 * Package lines are checked against the known packages before createRedeemables is called.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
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
  const { t } = useTranslation();
  const { createRedeemables } = useCustomerRedeemablesCredits(useRedeemablesOwner());
  const services = useServices();
  const products = useProducts();
  const packages = usePackages();
  const { getServiceOptions } = services;
  const { productOptions } = products;
  const { packageOptions, getPackageById } = packages;
  // Keyed by the type of a line, with a missing price counting as 0. Services and products keep
  // the amount inside price, packages in price_amount. withPrices is a const declared further
  // down, which works because this runs at render, after the module has loaded.
  const options = useMemo(
    () => ({
      [SERVICE]: withPrices(getServiceOptions(), ({ price }) => price?.amount),
      [PRODUCT]: withPrices(productOptions, ({ price }) => price?.amount),
      [PACKAGE]: withPrices(packageOptions, ({ price_amount }) => price_amount),
    }),
    [getServiceOptions, productOptions, packageOptions],
  );

  // One missing package refuses the whole grant: with a service line and a line for a vanished
  // package, neither is created, and the error names the package. Service and product lines are
  // not checked here.
  async function grant(items: CreditLine[]) {
    // It would be passed over in silence.
    const gone = items.find(({ type, itemId }) => type === PACKAGE && !getPackageById(itemId));
    if (gone) throw new Error(`${gone.itemName}: ${t("RecordNoLongerExists")}`);
    return createRedeemables({ form: { items }, getPackageById });
  }

  // GrantPage gets all three sources, since a line can be of any of the three types; a new one
  // starts as a service with quantity 1.
  return (
    <GrantPage<CreditLine>
      redeemablesType="credits"
      newLine={{ type: SERVICE, quantity: 1, itemId: "", itemName: "" }}
      sources={[services, products, packages]}
      grant={grant}
      renderLine={(index) => <CreditLineFields index={index} options={options} />}
    />
  );
}

/** Inactive ones can be chosen too: what a customer bought long ago may no longer be sold. */
const withPrices = <Data,>(
  options: readonly { value: string; label: string; data: Data }[],
  readPrice: (data: Data) => number | undefined,
): PricedOption[] => options.map(({ value, label, data }) => ({ value, label, price: readPrice(data) ?? 0 }));

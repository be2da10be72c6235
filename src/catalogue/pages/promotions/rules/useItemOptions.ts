/*
 * Gathers what a rule can cover from the services, products, packages and catalogue tags, and puts
 * an "all" entry at the head of each list. The rule list calls the hook once and hands the result
 * to its rows, where a rule's item type serves as the key into it.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { TAG_PURPOSE } from "../../../../../contracts/customers.ts";
import { useTag } from "../../../../customers/records/useTag.ts";
import { ALL } from "../../../records/rules.ts";
import { usePackages } from "../../../records/usePackages.ts";
import { useProducts } from "../../../records/useProducts.ts";
import { useServices } from "../../../records/useServices.ts";
import type { ChoicesOrAllProps } from "./ChoicesOrAll.tsx";

/**
 * The keys must match the item types that rules store. Tags come without findElsewhere, so a
 * chosen tag that is missing from the options gets no entry added for it.
 */
export type ItemOptions = Record<
  "Service" | "Product" | "Package" | "Tags",
  Pick<ChoicesOrAllProps, "options" | "findElsewhere">
>;

/** What rules can cover, by its kind. Asked once for a whole list of rules. */
export function useItemOptions(): ItemOptions {
  const { t } = useTranslation();
  const { getServiceOptions, getServiceById } = useServices();
  const { productOptions, getProductById } = useProducts();
  const { packageOptions, getPackageById } = usePackages();
  const { tagOptions } = useTag(TAG_PURPOSE.CATALOGUES);
  // Keeps the same object until a list, a lookup or the translation function changes, so rows do
  // not get new options on each render.
  return useMemo(
    () => ({
      Service: {
        options: [{ value: ALL, label: t("AllService") }, ...getServiceOptions()],
        findElsewhere: getServiceById,
      },
      Product: {
        options: [{ value: ALL, label: t("AllProduct") }, ...productOptions],
        findElsewhere: getProductById,
      },
      Package: {
        options: [{ value: ALL, label: t("AllPackage") }, ...packageOptions],
        findElsewhere: getPackageById,
      },
      Tags: { options: [{ value: ALL, label: t("AllTags") }, ...tagOptions] },
    }),
    [
      t,
      getServiceOptions,
      productOptions,
      packageOptions,
      tagOptions,
      getServiceById,
      getProductById,
      getPackageById,
    ],
  );
}

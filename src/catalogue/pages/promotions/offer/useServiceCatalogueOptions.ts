import { useMemo } from "react";
import { CATALOGUE_TYPE } from "../../../../../contracts/catalogue.ts";
import { useServices } from "../../../records/useServices.ts";

/** The items that a discount or a voucher can name: the services of the current branch. */
export function useServiceCatalogueOptions() {
  const { getServiceOptions } = useServices();
  const options = useMemo(
    () => getServiceOptions().map((option) => ({ ...option, catalogueType: CATALOGUE_TYPE.SERVICE })),
    [getServiceOptions],
  );
  return { options };
}

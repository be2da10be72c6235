import { useTranslation } from "react-i18next";
import { useTessaroFilter } from "../FilterContext.ts";
import type { FilterValueEditorProps } from "../FilteringProperty.ts";
import { FilterOptionList } from "./FilterOptionList.tsx";

/** Longer lists can be searched. */
const FEW = 10;

/** Takes one of the options that the page has for the property. */
export function OptionFilterEditor(props: FilterValueEditorProps) {
  const { key, propertyLabel } = props.filteringProperty;
  const { t } = useTranslation();
  const { filteringOptions = [] } = useTessaroFilter().props;
  const options = filteringOptions.flatMap(({ propertyKey, value, label }) =>
    propertyKey === key ? { value, label } : [],
  );
  return (
    <FilterOptionList
      {...props}
      aria-label={t(propertyLabel)}
      options={options}
      searchLabel={options.length > FEW ? t("Search...") : undefined}
    />
  );
}

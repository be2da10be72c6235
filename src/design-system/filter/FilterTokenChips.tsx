import { useTessaroFilter } from "./FilterContext.ts";
import { FilterTokenChip } from "./FilterTokenChip.tsx";

/** One chip for each filter, but for those of properties that the page does not offer. */
export function FilterTokenChips() {
  const { query, props } = useTessaroFilter();
  return query.tokens.map((token, index) => {
    const property = props.filteringProperties.find(({ key }) => key === token.propertyKey);
    if (!property) return null;
    // A property may be filtered twice, as from one day to another.
    const key = `${token.propertyKey} ${index}`;
    return <FilterTokenChip key={key} tokenState={token} tokenIdx={index} filteringProperty={property} />;
  });
}

/*
 * Lists the given properties by their translated labels, takes the focus to the first one, and
 * hands the chosen property to its owner.
 */
import { useTranslation } from "react-i18next";
import { Item } from "react-stately/Item";
import { ListBox } from "../lists/ListBox.tsx";
import type { FilteringProperty } from "./FilteringProperty.ts";

export interface FilterPropertyOptionsProps {
  properties: readonly FilteringProperty[];
  onChoose(property: FilteringProperty): void;
}

export function FilterPropertyOptions({ properties, onChoose }: FilterPropertyOptionsProps) {
  const { t } = useTranslation();
  // The list box reports only a key, so the property is looked up again. A key that matches none
  // is ignored.
  function choose(key: unknown) {
    const property = properties.find((candidate) => candidate.key === key);
    if (property) onChoose(property);
  }
  return (
    <ListBox aria-label={t("AddFilter")} items={properties} autoFocus="first" onAction={choose}>
      {({ key, propertyLabel }) => <Item key={key}>{t(propertyLabel)}</Item>}
    </ListBox>
  );
}

import { useTranslation } from "react-i18next";
import { Icon } from "../icons/Icon.tsx";
import { tokenVar } from "../tokens/tokenVar.ts";
import { SearchBox, type SearchBoxProps } from "./SearchBox.tsx";

export type StandaloneSearchBoxProps = Pick<
  SearchBoxProps,
  "variant" | "$showUnderline" | "onCollapseSearch"
>;

/** Keeps its text to itself, for a page header whose page has nothing to search. */
export function StandaloneSearchBox(props: StandaloneSearchBoxProps) {
  const { t } = useTranslation();
  return (
    <SearchBox
      {...props}
      aria-label={t("Search")}
      placeholder={t("Search...")}
      actions={<Icon iconName="qr" style={{ color: tokenVar("color.border.default") }} />}
    />
  );
}

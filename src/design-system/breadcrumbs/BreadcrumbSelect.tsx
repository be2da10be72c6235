import { useTranslation } from "react-i18next";
import { matchPath, useLocation, useNavigate } from "react-router";
import { Select } from "../selects/Select.tsx";

export type BreadcrumbOption = {
  /** A route, and the key of the option. */
  href: string;
  /** Where the option leads if that is not the route as it stands. */
  actualHref?: string | undefined;
  label: string;
};

export type BreadcrumbSelectProps = {
  options: readonly BreadcrumbOption[];
  /** The `href` of the option to show; the first one that leads to the open page otherwise. */
  selectedOption?: string | undefined;
};

/** Leads from a page to its neighbours. */
export function BreadcrumbSelect({ options, selectedOption }: BreadcrumbSelectProps) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { pathname } = useLocation();
  const open = options.find((option) => matchPath({ path: targetOf(option), end: false }, pathname));

  function choose(href: string) {
    const option = options.find((candidate) => candidate.href === href);
    // Stands for the whole list, which has no page of its own.
    if (option && href !== "all") void navigate(targetOf(option));
  }

  return (
    <Select
      variant="small"
      fullWidth={false}
      style={{ marginTop: 0 }}
      aria-label={t("OtherPages")}
      items={options.map(({ href, label }) => ({ value: href, label }))}
      selectedKey={selectedOption ?? open?.href}
      onSelectionChange={choose}
    />
  );
}

const targetOf = ({ actualHref, href }: BreadcrumbOption) => actualHref ?? href;

import { useTranslation } from "react-i18next";
import { matchPath, useLocation, useNavigate } from "react-router";
import { ROUTE_METADATA } from "../../core/addresses/ROUTE_METADATA.ts";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { IconButton } from "../../design-system/buttons/IconButton.tsx";
import { AccountMenuButton } from "./account/AccountMenuButton.tsx";

/** The phone's menu leads to these, so they need no way back. */
const TOP_LEVEL_PAGES = Object.values(ROUTE_METADATA).flatMap(({ href, isTopLevel }) =>
  isTopLevel ? href : [],
);

export interface SmallHeaderLeadProps {
  onNavigateBack: (() => void) | undefined;
}

/** What a phone's header begins with: at home the way to the account, deeper down the way back. */
export function SmallHeaderLead({ onNavigateBack }: SmallHeaderLeadProps) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { pathname } = useLocation();
  if (matchPath(ROUTES.DASHBOARD, pathname)) return <AccountMenuButton />;
  if (TOP_LEVEL_PAGES.some((path) => matchPath(path, pathname))) return null;

  const goBack = () => void (hasPageBefore() ? navigate(-1) : navigate(ROUTES.DASHBOARD));
  return (
    <IconButton
      extraTouchPadding
      $size="small"
      iconName="back"
      aria-label={t("Back")}
      onPress={onNavigateBack ?? goBack}
    />
  );
}

/** Whoever opened a link in a new tab has none. The router counts its pages there. */
const hasPageBefore = () => Number(Object(window.history.state).idx) > 0;

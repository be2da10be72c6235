/*
 * Shows a card of links to the settings related to the current page. Both the links and their
 * texts come from the route metadata, so a new relation is added there and not here.
 */
import { useTranslation } from "react-i18next";
import { fillBranch } from "../../core/addresses/branchSettingsLinks.ts";
import { ROUTE_METADATA } from "../../core/addresses/ROUTE_METADATA.ts";
import type { ROUTES } from "../../core/addresses/ROUTES.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { Card } from "../../design-system/cards/Card.tsx";
import { Stack } from "../../design-system/layout/Stack.tsx";
import { ArrowLink } from "../../design-system/links/ArrowLink.tsx";

export interface RelevantSettingsCardProps {
  currentPage: ROUTES;
  /** Without one, links lead to the business's first branch. */
  branchId?: string | undefined;
}

export function RelevantSettingsCard({ currentPage, branchId }: RelevantSettingsCardProps) {
  const { t } = useTranslation();
  const { branches } = useAppContext();
  // Stays undefined if no branch is given and the business has none yet.
  const linked = branchId ?? branches?.[0]?.branchId;
  const { relatedSettings = [] } = ROUTE_METADATA[currentPage];
  // No card at all for a page without related settings, rather than an empty one.
  if (relatedSettings.length === 0) return null;

  return (
    <Card header={t("RelevantSettings")}>
      <Stack $size="S_200" style={{ alignItems: "flex-start" }}>
        {relatedSettings.map((route) => {
          // The page title wins over the label, and a description follows after a colon. Without a
          // branch the link keeps the bare route.
          const { pageTitle, labelKey, pageDescription } = ROUTE_METADATA[route];
          const title = t(pageTitle || labelKey);
          return (
            <ArrowLink key={route} href={linked ? fillBranch(route, linked) : route}>
              {pageDescription ? `${title}: ${t(pageDescription)}` : title}
            </ArrowLink>
          );
        })}
      </Stack>
    </Card>
  );
}

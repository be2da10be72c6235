/*
 * Lists the business integrations offered in the business's country and narrows them by a search
 * text. The list is a constant table of row components with their keywords; each row reads its own
 * data and draws its own buttons, so this page holds nothing but the search. A banner above the
 * search leads to the personal integrations instead.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { SearchBox } from "../../../design-system/search/SearchBox.tsx";
import { Toast } from "../../../design-system/toasts/Toast.tsx";
import { IntegrationsTable } from "../../widgets/IntegrationsTable.tsx";
import { SettingsPageLayout } from "../../widgets/SettingsPageLayout.tsx";
import { settingsPage } from "../../widgets/settingsPage.tsx";
import { BillplzIntegrationRow, ReserveWithGoogleRow, TangentIntegrationRow } from "./integrationRows.tsx";

const HREF = ROUTES.SETTINGS_BUSINESS_INTEGRATIONS;

export const BusinessIntegrationsPage = settingsPage(HREF, BusinessIntegrations);

/**
 * The keywords must be lower case, since the search text is lowered before it is compared. They
 * also serve as the React key of the row, so two entries may not share the same text. An entry
 * without onlyIn is offered in any country.
 */
const INTEGRATIONS = [
  { Row: TangentIntegrationRow, keywords: "mall sales tangent dcs synthesis sunway pyramid", onlyIn: "MY" },
  { Row: BillplzIntegrationRow, keywords: "billplz payment gateway online transactions", onlyIn: "MY" },
  { Row: ReserveWithGoogleRow, keywords: "reserve google booking discovery calendar maps" },
];

function BusinessIntegrations() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  // A missing or empty country counts as "MY", which shows the country-bound rows.
  const country = useAppContext().business?.country || "MY";
  const [search, setSearch] = useState("");
  // Defaulting onlyIn to the country itself makes an unbound entry pass the first test. The search
  // must occur as one unbroken piece: " Google " becomes "google" and finds the reserve row, while
  // "gateway payment" finds nothing although both words are listed. A blank search matches each
  // entry.
  const shown = INTEGRATIONS.filter(
    ({ keywords, onlyIn = country }) => onlyIn === country && keywords.includes(search.trim().toLowerCase()),
  );

  return (
    <SettingsPageLayout
      href={HREF}
      crumb={t("Integrations")}
      title={t("BusinessIntegrations")}
      description={t("BusinessIntegrationsDesc")}
    >
      <Toast
        toastId="biz-integrations-cross-link"
        variant="banner"
        color="information"
        iconName="profile"
        hideClose
        title={t("LookingForPersonalIntegrations")}
        moreActions={
          <Button $size="small" onPress={() => void navigate(ROUTES.SETTINGS_ACCOUNT_INTEGRATIONS)}>
            {t("Open")}
          </Button>
        }
      >
        {t("LookingForPersonalIntegrationsDesc")}
      </Toast>
      <SearchBox
        aria-label={t("SearchIntegrations")}
        placeholder={t("SearchIntegrationsPlaceholder")}
        $maxWidth="100%"
        debounceTime={200}
        onDebouncedChange={setSearch}
      />
      {shown.length === 0 ? (
        <EmptyState title={t("NoResultsFound")} />
      ) : (
        <IntegrationsTable>
          {shown.map(({ Row, keywords }) => (
            <Row key={keywords} />
          ))}
        </IntegrationsTable>
      )}
    </SettingsPageLayout>
  );
}

/*
 * Shows the campaigns as a searchable collection from which one can be opened, created or deleted.
 * The outer component sets up the collection's store and the inner one does the work: it reads the
 * records, strips them for searching, and gives them to the collection hook. What that hook
 * returns feeds both the header and the collection body. The user's rights on this address decide
 * whether creating and deleting are offered at all.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { Campaign } from "../../../../contracts/records/Campaign.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { buildCampaignDetailsLink } from "../../../core/addresses/recordLinks.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { describeFailure } from "../../../core/services/describeFailure.ts";
import { CollectionPage } from "../../../design-system/collection/page/CollectionPage.tsx";
import { CollectionStoreProvider } from "../../../design-system/collection/page/CollectionStoreProvider.tsx";
import { useCollectionPage } from "../../../design-system/collection/page/useCollectionPage.ts";
import { createCollectionStore } from "../../../design-system/collection/store/createCollectionStore.ts";
import type { CardConfig } from "../../../design-system/collection/table/CollectionForm.ts";
import type { FilteringProperty } from "../../../design-system/filter/FilteringProperty.ts";
import { Text } from "../../../design-system/typography/Text.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { useCampaigns } from "../../records/useCampaigns.ts";
import styles from "./CampaignLinksPage.module.css";
import { getCampaignColumns } from "./getCampaignColumns.tsx";

/**
 * One address for the access check, the layout and the last breadcrumb, so that the rights asked
 * for are those of the page shown.
 */
const HREF = ROUTES.MARKETING_CAMPAIGN;

/** The business's marketing campaigns, searched and filtered on the device. */
export const CampaignLinksPage = () => (
  <CollectionStoreProvider
    createStore={(initProps) =>
      createCollectionStore({ t_tableId: "tessaro-marketing-campaign-links", ...initProps }, { version: 1 })
    }
  >
    <CampaignLinks />
  </CollectionStoreProvider>
);

/**
 * Spread first into each filter below, which then adds its own key and label.
 */
const TEXT_FILTER = { operators: [":", "!:"], defaultOperator: ":", defaultValue: "" };

/** The services may know more of a campaign than its record says: the last three are theirs. */
const CAMPAIGN_FILTERS: FilteringProperty[] = [
  { ...TEXT_FILTER, key: "campaignId", propertyLabel: "ID" },
  { ...TEXT_FILTER, key: "name", propertyLabel: "Name" },
  { ...TEXT_FILTER, key: "description", propertyLabel: "Description" },
  { ...TEXT_FILTER, key: "utmSource", propertyLabel: "Source" },
  { ...TEXT_FILTER, key: "utmMedium", propertyLabel: "Medium" },
  { ...TEXT_FILTER, key: "utmCampaign", propertyLabel: "Campaign" },
];

/**
 * Used for the three densities alike, so a card keeps its height of 56 whichever is chosen.
 */
const ONE_LINE = { contentHeight: 56 };

/**
 * A card carries the name alone, cut to one row to fit the fixed height. An empty name shows as
 * "-".
 */
const CARDS: CardConfig<Campaign> = {
  renderCard: ({ name }) => (
    <div className={styles.card}>
      <Text $preset="h5" $clampTextRow={1}>
        {name || "-"}
      </Text>
    </div>
  ),
  gridLayout: { compact: ONE_LINE, default: ONE_LINE, comfortable: ONE_LINE },
};

/**
 * Rendered inside the provider and not merged with it, because a component cannot read a context
 * that it provides itself.
 */
function CampaignLinks() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { canEdit, canDelete } = useCanUserAccessThisPage({ href: HREF });
  // Whatever else the hook returns stays together in `reading` and is passed on to the list below.
  const { campaigns, deleteCampaigns, ...reading } = useCampaigns();
  // What the integrations hold is no text that anybody searches for.
  const data = useMemo(
    () => (campaigns ?? []).map((campaign) => ({ ...campaign, platformConfig: undefined })),
    [campaigns],
  );
  // The page works on copies whose platformConfig is undefined. Items that come back on a press or
  // a deletion are such copies too, so they serve for their campaignId and are not fit to be saved
  // as whole records. Before the campaigns arrive the list is empty, and isLoading tells that
  // state from having none.
  const page = useCollectionPage<Campaign>({
    list: { ...reading, data, isLoading: reading.optionStatus === "loading" },
    enableLocalFiltering: true,
    columns: useMemo(() => getCampaignColumns(t), [t]),
    // The same id identifies a row, builds its details link and names it for deletion.
    getItemKey: ({ campaignId }) => campaignId,
    fieldLabelKey: "Campaign",
    searchLabel: t("SearchCampaign..."),
    describeFailure,
  });
  const title = t("Campaign");
  const breadcrumbs = [
    { label: t("Marketing"), href: ROUTES.MARKETING },
    { label: title, href: HREF },
  ];
  return (
    <PageLayout
      href={HREF}
      toasts={page.toasts}
      headerSlot={
        <PageHeader
          iconName="campaign"
          title={title}
          breadcrumbs={{ items: breadcrumbs }}
          {...page.headerProps}
        />
      }
    >
      <CollectionPage
        page={page}
        iconName="campaign"
        names={{ one: t("campaign"), many: t("campaigns") }}
        cardConfig={CARDS}
        onItemPress={({ campaignId }) => void navigate(buildCampaignDetailsLink({ id: campaignId }))}
        filteringProperties={CAMPAIGN_FILTERS}
        create={
          canEdit
            ? {
                label: t("CreateFieldd", { field: title }),
                // The result is dropped on purpose: navigate may return a promise, and nothing
                // here waits for it.
                onPress: () => void navigate(ROUTES.MARKETING_CAMPAIGN_CREATE),
              }
            : undefined
        }
        deletion={
          canDelete
            ? { deleteItems: (items) => deleteCampaigns(items.map(({ campaignId }) => campaignId)) }
            : undefined
        }
        menuItems={page.exportItems}
      />
    </PageLayout>
  );
}

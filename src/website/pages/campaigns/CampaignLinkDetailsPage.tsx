/*
 * Serves two addresses with one form: without an `id` it makes a campaign, with one it edits the
 * stored campaign and shows its link. The record, the schema and the save function go into
 * `RecordPage`, and the cards below it are bound to the form by field names, not by props. The
 * link appears only once a stored campaign is there: beside the form on a wide screen, or behind a
 * banner above it on a small one.
 */
import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import type { Campaign } from "../../../../contracts/records/Campaign.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { buildCampaignDetailsLink } from "../../../core/addresses/recordLinks.ts";
import { useHeldRecord } from "../../../core/cache/useHeldRecord.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { ColumnLayout } from "../../../design-system/display/layouts/ColumnLayout.tsx";
import { FormTextField } from "../../../design-system/forms/FormTextField.tsx";
import { useField } from "../../../design-system/forms/useField.ts";
import type { FormEdit } from "../../../design-system/forms/useRecordForm.ts";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { PillTabs } from "../../../design-system/tabs/PillTabs.tsx";
import { RecordPage } from "../../../shell/record/RecordPage.tsx";
import { useFailureToast } from "../../../shell/record/useFailureToast.ts";
import { CAMPAIGN_LIST } from "../../records/useCampaigns.ts";
import { BookingWebsiteLinkBuilder } from "../../widgets/link/BookingWebsiteLinkBuilder.tsx";
import { CampaignLinkBanner } from "./CampaignLinkBanner.tsx";
import { campaignSchema, createCampaign } from "./campaignForm.ts";

/** Makes a campaign, or shows the one of the address with its link. */
export function CampaignLinkDetailsPage() {
  const { t } = useTranslation();
  // Undefined at the address for creating; every choice between the two modes below hangs on it.
  const { id } = useParams();
  const businessId = useAppContext().business?.businessId;
  const tellFailure = useFailureToast();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  // Called in both modes, since hooks may not be called conditionally.
  const { record: stored, error, refetch, save, edit } = useHeldRecord(CAMPAIGN_LIST, id);
  const href = id ? ROUTES.MARKETING_CAMPAIGN_DETAILS : ROUTES.MARKETING_CAMPAIGN_CREATE;
  // Stays undefined until the business is known, so a new campaign is not started without its
  // owner.
  const campaign = businessId ? createCampaign(businessId) : undefined;

  // On a wide screen the campaign's name is shown, or its id if the name is empty: for the id "c7"
  // and the name "" the crumb reads "c7". A small screen gets the short general word instead.
  const describeCrumb = (name?: string) =>
    id
      ? { label: (!isSmallScreen && (name || id)) || t("Details"), href: buildCampaignDetailsLink({ id }) }
      : { label: t("Create"), href };

  // An existing campaign gets only the form's changes, laid over the `fresh` record that `edit`
  // hands over, so fields the user left alone keep their stored values. A new one is written from
  // all values. Both go through the schema first, and as the function is async, a value the schema
  // refuses ends in a rejected promise rather than a direct throw.
  const saveCampaign = async ({ values, changes }: FormEdit<Campaign>) =>
    id
      ? edit(id, (fresh) => campaignSchema.parse({ ...fresh, ...changes(fresh) }))
      : save(campaignSchema.parse(values));

  // With an id, the record is `stored` and may still be undefined while `error` and `refetch` tell
  // how loading went. The column count follows `stored` as well, so the form of a new campaign
  // takes the full width.
  return (
    <RecordPage<Campaign>
      href={href}
      formName={t("Campaign")}
      heading={({ name }) => ({
        title: id ? t("CampaignDetails") : t("CreateCampaign"),
        breadcrumbs: [
          { label: t("Marketing"), href: ROUTES.MARKETING },
          { label: t("Campaign"), href: ROUTES.MARKETING_CAMPAIGN },
          describeCrumb(name),
        ],
      })}
      record={id ? stored : campaign}
      error={error}
      refetch={refetch}
      schema={campaignSchema}
      revalidatesOnBlur
      hidesErrorsBanner
      save={saveCampaign}
      onFailed={(failure) => tellFailure(t("FormSaveFailed", { formName: t("Campaign") }), failure)}
      listHref={ROUTES.MARKETING_CAMPAIGN}
      buildSavedLink={({ campaignId }) => buildCampaignDetailsLink({ id: campaignId })}
      createAnotherHref={id ? undefined : ROUTES.MARKETING_CAMPAIGN_CREATE}
    >
      {stored && isSmallScreen && <CampaignLinkBanner campaign={stored} />}
      <CampaignActiveTabs />
      <ColumnLayout columns={stored ? 2 : 1} minColumnWidth={300}>
        <Stack>
          <CampaignBasicDetailsCard />
          <CampaignAdditionalInfoCard />
        </Stack>
        {stored && !isSmallScreen && (
          <Card>
            <BookingWebsiteLinkBuilder
              title={t("GeneratedCampaignLink")}
              description={t("CampaignLinkDescription")}
              hideCampaignSelect
              initialCampaign={stored}
            />
          </Card>
        )}
      </ColumnLayout>
    </RecordPage>
  );
}

/**
 * The tabs work with text ids, so the flag is written as "true" and "false" here and turned back
 * into a boolean on selection.
 */
const STATES = [
  { id: "true", i18nLabel: "Active" },
  { id: "false", i18nLabel: "Inactive" },
] as const;

/**
 * Only an explicit `false` selects "Inactive". A campaign whose flag is undefined shows as active,
 * and the field is not written until a tab is chosen.
 */
function CampaignActiveTabs() {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  // Finds the field by its name in the surrounding form, so this component has to be rendered
  // inside `RecordPage`.
  const { value, onChange } = useField<Campaign, "isActive">("isActive");
  return (
    // By itself the bar would shrink on a page with little room.
    <div>
      <PillTabs
        size="small"
        fullWidth={isSmallScreen}
        aria-label={t("Status")}
        items={STATES}
        selectedItem={value === false ? "false" : "true"}
        onItemSelected={(state) => onChange(state === "true")}
      />
    </div>
  );
}

/**
 * The `name` of each text field is the campaign's field that it edits, so it has to match the
 * record and `campaignSchema`. `isRequired` concerns the input; what may be saved is decided by
 * the schema.
 */
function CampaignBasicDetailsCard() {
  const { t } = useTranslation();
  return (
    <Card header={t("BasicDetails")}>
      <Stack>
        <FormTextField
          name="name"
          isRequired
          label={t("CampaignName")}
          placeholder={t("EnterCampaignName")}
        />
        <FormTextField
          name="description"
          isMultiline
          label={t("Description")}
          placeholder={t("EnterDescription")}
        />
      </Stack>
    </Card>
  );
}

/**
 * Bound to the form in the same way, through `notes`, and needs no props or state of its own.
 */
function CampaignAdditionalInfoCard() {
  const { t } = useTranslation();
  return (
    <Card header={t("AdditionalInformation")}>
      <FormTextField
        name="notes"
        isMultiline
        label={t("Notes")}
        placeholder={t("EnterNotes")}
        description={t("NotesDescription")}
      />
    </Card>
  );
}

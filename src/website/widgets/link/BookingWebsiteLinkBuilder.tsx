/*
 * Turns a choice of branch, campaign and platform into a link to the booking website, which is
 * shown in a card and can be copied. As long as nobody has chosen, the records from the props
 * stand; after that the chosen id is looked up among the branches of the app context or the
 * campaigns. The link is kept in no state: each render builds it from the resolved records, so
 * that card, selects and copy button agree. The QR code is left to the owner through onViewQR,
 * which is not given the link.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { CAMPAIGN_PLATFORM } from "../../../../contracts/campaigns.ts";
import type { Branch } from "../../../../contracts/records/Branch.ts";
import type { Campaign } from "../../../../contracts/records/Campaign.ts";
import { useCopyToasts } from "../../../appointments/widgets/share/useCopyToasts.tsx";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { ColumnLayout } from "../../../design-system/display/layouts/ColumnLayout.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Select } from "../../../design-system/selects/Select.tsx";
import { useCampaigns } from "../../records/useCampaigns.ts";
import { buildBookingWebsiteLink } from "./buildBookingWebsiteLink.ts";
import { LinkCard } from "./LinkCard.tsx";

export interface BookingWebsiteLinkBuilderProps {
  title?: string;
  description?: string;
  /** Without it there is no button for the QR code. */
  onViewQR?: () => void;
  /** Called when somebody goes to the page that edits the website's looks, which may be this one. */
  onLeave?: () => void;
  /**
   * False takes away all the buttons, so that neither onViewQR nor onLeave is ever called.
   */
  showActions?: boolean;
  /** Chosen until somebody chooses another one; the campaign may arrive late. */
  initialBranch?: Branch | null | undefined;
  initialCampaign?: Campaign | null | undefined;
  /**
   * Hides the select alone: an initialCampaign still tags the link.
   */
  hideCampaignSelect?: boolean;
}

/**
 * Both are stored and looked up like ids, so they must equal no real branchId or campaignId.
 */
const ALL_BRANCHES = "___allBranches";
const NO_CAMPAIGN = "___noCampaign";
/**
 * Unlike the two above, this one is compared by name and turned into undefined before the link is
 * built, since any platform that is not empty would end up in utm_source.
 */
const NO_PLATFORM = "___noPlatform";

/**
 * Each value but NO_PLATFORM goes into the link unchanged, so changing one changes what new links
 * are tagged with.
 */
const PLATFORMS = [
  { value: NO_PLATFORM, i18nLabel: "NoPlatform" },
  { value: CAMPAIGN_PLATFORM.GOOGLE, i18nLabel: "Google" },
  { value: CAMPAIGN_PLATFORM.FACEBOOK, i18nLabel: "Facebook" },
  { value: CAMPAIGN_PLATFORM.INSTAGRAM, i18nLabel: "Instagram" },
  { value: CAMPAIGN_PLATFORM.REDDIT, i18nLabel: "Reddit" },
  { value: CAMPAIGN_PLATFORM.TIKTOK, i18nLabel: "TikTok" },
  { value: CAMPAIGN_PLATFORM.EMAIL, i18nLabel: "Email" },
  { value: CAMPAIGN_PLATFORM.SMS, i18nLabel: "SMS" },
  { value: CAMPAIGN_PLATFORM.OTHER, i18nLabel: "Other" },
] as const;

/** The link to the booking website, tagged so that its bookings can be traced back. */
export function BookingWebsiteLinkBuilder(props: BookingWebsiteLinkBuilderProps) {
  const { title, description, onViewQR, onLeave, showActions = true, hideCampaignSelect } = props;
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { business, branches } = useAppContext();
  const { getCampaignOptions, getCampaignById } = useCampaigns();
  const { copy, toastStack } = useCopyToasts();
  // A field that is undefined means that nobody has chosen yet, which is not the same as choosing
  // all branches. With Gurney as initialBranch, undefined keeps ?branch=gurney, while ALL_BRANCHES
  // takes the tag away.
  const [chosen, setChosen] = useState<{ branch?: string; campaign?: string }>({});
  const [platform, setPlatform] = useState<string>(NO_PLATFORM);

  // The prop is read at each render and not copied into the state, so a record that arrives after
  // the first render still counts. ALL_BRANCHES finds nothing here and gives undefined.
  const branch =
    chosen.branch === undefined
      ? props.initialBranch
      : branches?.find(({ branchId }) => branchId === chosen.branch);
  const campaign = chosen.campaign === undefined ? props.initialCampaign : getCampaignById(chosen.campaign);
  // The list of branches goes along for its length alone: a business with one branch gets no
  // branch tag. Gurney as one of two, with the platform "sms", gives
  // ?branch=gurney&utm_source=sms. Without a shortcode the link is empty, which disables the
  // buttons that need it.
  const link = buildBookingWebsiteLink({
    shortcode: business?.shortcode,
    branches,
    branch,
    campaign,
    platform: platform === NO_PLATFORM ? undefined : platform,
  });

  return (
    <Stack $size="S_200">
      {branches && branches.length > 1 && (
        <Select
          fullWidth
          label={t("Branch")}
          placeholder="-"
          items={[
            { value: ALL_BRANCHES, label: t("AllBranches") },
            ...branches.map(({ branchId = "", name = "" }) => ({ value: branchId, label: name })),
          ]}
          selectedKey={branch?.branchId ?? ALL_BRANCHES}
          onSelectionChange={(key) => setChosen({ ...chosen, branch: key })}
        />
      )}
      <ColumnLayout columns={hideCampaignSelect ? 1 : 2} minColumnWidth={200}>
        {!hideCampaignSelect && (
          <Select
            fullWidth
            label={t("Campaign")}
            placeholder="-"
            items={[{ value: NO_CAMPAIGN, label: t("NoCampaign") }, ...getCampaignOptions()]}
            selectedKey={campaign?.campaignId ?? NO_CAMPAIGN}
            onSelectionChange={(key) => setChosen({ ...chosen, campaign: key })}
          />
        )}
        <Select
          fullWidth
          label={t("Platform")}
          placeholder="-"
          description={t("PlatformForLinkGeneration")}
          items={PLATFORMS}
          selectedKey={platform}
          onSelectionChange={setPlatform}
        />
      </ColumnLayout>
      <LinkCard title={title} description={description} link={link} />
      {showActions && (
        <Stack $direction="horizontal" $size="S_100" style={{ flexWrap: "wrap" }}>
          <Button
            $size="small"
            iconName="copy"
            isDisabled={!link}
            onPress={() => void copy(link, { title: t("LinkCopied"), children: link })}
          >
            {t("CopyLInk")}
          </Button>
          {onViewQR && (
            <SolidButton $size="small" $color="subtle" iconName="qr" isDisabled={!link} onPress={onViewQR}>
              {t("GenerateQR")}
            </SolidButton>
          )}
          <SolidButton
            $size="small"
            $color="brand"
            iconName="customisation"
            onPress={() => {
              // Going to the page that is already open need not unmount this component, so the
              // owner is told separately and can close a dialog around it.
              onLeave?.();
              void navigate(ROUTES.SETTINGS_WEBSITE_APPEARANCE);
            }}
          >
            {t("CustomiseAppearance")}
          </SolidButton>
        </Stack>
      )}
      {toastStack}
    </Stack>
  );
}

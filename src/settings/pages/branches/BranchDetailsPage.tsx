/*
 * Serves both the details of an existing branch and the creation of a new one with the same form.
 * Which of the two it is follows from whether the branch id is found among the session's branches,
 * and that decides the title, the route, the crumb and the way of saving. The cards edit the form;
 * saving hands back the stored branch in the form's shape.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { getBranchDetailsSettingsPath } from "../../../core/addresses/branchSettingsLinks.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import type { FormPictures } from "../../../design-system/forms/usePictureUpload.ts";
import type { FormEdit } from "../../../design-system/forms/useRecordForm.ts";
import { CustomerBookingWebsiteDialog } from "../../../website/widgets/link/CustomerBookingWebsiteDialog.tsx";
import type { BranchDetails } from "../../records/branchDetails.ts";
import { branchDetailsSchema, toBranchDetails, WEEK_JOIN } from "../../records/branchDetails.ts";
import { useBranchWrites } from "../../records/useBranchWrites.ts";
import { SettingsFormPage } from "../../widgets/SettingsFormPage.tsx";
import type { SettingsBodyProps } from "../../widgets/settingsPage.tsx";
import { settingsPage } from "../../widgets/settingsPage.tsx";
import {
  BranchAdditionalSettingsCard,
  BranchContactCard,
  BranchGeneralCard,
  BranchOpeningHoursCard,
} from "./branchCards.tsx";

/**
 * The key is the form field that holds a freshly picked file, and addressField the one that holds
 * the picture's address. Both names are repeated in the general card and have to match there.
 */
const PICTURES: FormPictures<BranchDetails> = {
  branchImage: { purpose: "BranchImage", addressField: "imageUrl", isDispensable: true },
};

export const BranchDetailsPage = settingsPage(ROUTES.SETTINGS_BRANCH_DETAILS, BranchDetailsForm);
export const BranchCreatePage = settingsPage(ROUTES.SETTINGS_BRANCH_CREATE, BranchDetailsForm);

function BranchDetailsForm({ branchId }: SettingsBodyProps) {
  const { t } = useTranslation();
  const { business, branches } = useAppContext();
  const { createBranch, changeBranch } = useBranchWrites();
  const [isLinkOpen, setLinkOpen] = useState(false);
  // Undefined here means creation. The form then starts from a branch with an empty name and the
  // placeholder id "create".
  const stored = branches?.find((branch) => branch.branchId === branchId);
  const branch = stored ?? { businessId: business?.businessId, branchId: "create", name: "" };

  // An existing branch gets just its changes; a new one has nothing to change yet and is created
  // from all the values.
  const save = async ({ values, changes }: FormEdit<BranchDetails>) =>
    toBranchDetails(await (stored ? changeBranch(branchId, changes) : createBranch(values)));

  const openLink = {
    id: "CustomerBookingWebsite",
    i18nLabel: "CustomerBookingWebsite",
    onClick: () => setLinkOpen(true),
  };

  // The link after saving is built from the saved branch, since a new branch has its real id only
  // then. The relevant settings are hidden during creation and also when the business has a single
  // branch.
  return (
    <SettingsFormPage<BranchDetails>
      href={stored ? ROUTES.SETTINGS_BRANCH_DETAILS : ROUTES.SETTINGS_BRANCH_CREATE}
      title={({ name }) => (stored ? name || "-" : t("CreateBranch"))}
      formName={t("BranchDetails")}
      crumb={stored ? stored.name || "-" : t("Create")}
      document={toBranchDetails(branch)}
      schema={branchDetailsSchema}
      pictures={PICTURES}
      joins={{ weeklyOpeningHours: WEEK_JOIN }}
      save={save}
      buildSavedLink={(saved) => getBranchDetailsSettingsPath(saved.branchId)}
      hidesRelevantSettings={!stored || branches?.length === 1}
      menuItems={[openLink]}
    >
      <BranchGeneralCard />
      <BranchContactCard />
      <BranchOpeningHoursCard branchId={branchId} />
      <BranchAdditionalSettingsCard />
      <CustomerBookingWebsiteDialog isOpen={isLinkOpen} setOpen={setLinkOpen} branch={stored} />
    </SettingsFormPage>
  );
}

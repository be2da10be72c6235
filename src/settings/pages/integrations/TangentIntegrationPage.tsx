/*
 * Lets the user pick a branch and edit its Tangent configuration below. The list of all configs
 * only decorates the tabs, while the form reads the single config of the selected branch.
 * Selection flows from the tabs into picked, and from there into the key and id of the config
 * area.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { ButtonTabs } from "../../../design-system/tabs/ButtonTabs.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { useTangentConfig, useTangentConfigs } from "../../records/useTangentConfigs.ts";
import { SettingsPageLayout } from "../../widgets/SettingsPageLayout.tsx";
import { settingsPage } from "../../widgets/settingsPage.tsx";
import { TangentBranchConfigForm } from "./TangentBranchConfigForm.tsx";

const HREF = ROUTES.SETTINGS_BUSINESS_INTEGRATIONS_TANGENT;

/**
 * Runs at module load and relies on the hoisting of the function below, so that must remain a
 * function declaration.
 */
export const TangentIntegrationPage = settingsPage(HREF, TangentIntegration);

function TangentIntegration() {
  const { t } = useTranslation();
  // Branches without an id are dropped, as they could be neither selected nor read.
  const branches = (useAppContext().branches ?? []).filter(({ branchId }) => branchId);
  const { data: configs = [] } = useTangentConfigs();
  const [picked, setPicked] = useState<string>();
  // Nothing is stored until a tab is pressed, so the first branch is used as soon as the branches
  // are known. With no branches it is undefined and no form is drawn.
  const selected = picked ?? branches[0]?.branchId;

  const tabs = branches.map(({ branchId, name }) => {
    const config = configs.find((one) => one.branchId === branchId);
    // An enabled branch named Main reads "✓ Main", a disabled one "○ Main", and one without a
    // config just "Main". While the configs load, no tab has a marker.
    const marker = config?.enabled ? "✓ " : "○ ";
    return { id: branchId, label: (config ? marker : "") + (name || branchId) };
  });
  // With exactly one branch there is nothing to choose, so the tabs are left out. The key on
  // BranchConfig mounts a new form for another branch; without it, field values of the former
  // branch could stay in place under the new id.
  return (
    <SettingsPageLayout
      href={HREF}
      crumbsBetween={[{ label: t("Integrations"), href: ROUTES.SETTINGS_BUSINESS_INTEGRATIONS }]}
      title={t("TangentIntegrationName")}
      description={t("ConfigureTangentIntegrationDesc")}
    >
      {branches.length !== 1 && (
        <Card header={t("Branch")}>
          <ButtonTabs
            aria-label={t("Branch")}
            size="medium"
            items={tabs}
            selectedItem={selected}
            onItemSelected={setPicked}
          />
        </Card>
      )}
      {selected && <BranchConfig key={selected} branchId={selected} />}
    </SettingsPageLayout>
  );
}

function BranchConfig({ branchId }: { branchId: string }) {
  const { data, error, refetch } = useTangentConfig(branchId);
  // Data is tested before the error, so a later read that fails does not replace an open form with
  // a failure message.
  if (data) return <TangentBranchConfigForm branchId={branchId} stored={data} />;
  return error ? (
    <ReadingFailure failure={error} onRetry={refetch} />
  ) : (
    <Skeleton skeletonWidthPercentage={80} />
  );
}

/*
 * Lists the branches of the session as cards that can be ticked, and lets an admin delete the
 * ticked ones. The page owns the ticked ids and derives the selected branches from them and the
 * current list; that selection feeds the cards, the delete button and the dialog. The dialog does
 * the deleting and reports back, upon which the ticks are cleared.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { Branch } from "../../../../contracts/records/Branch.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { logger } from "../../../core/logging/logger.ts";
import { isOrgAdmin } from "../../../core/permissions/useAccess.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { ScrollableContainerWithGap } from "../../../design-system/display/pageBodies/ScrollableContainerWithGap.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { ButtonsGroup } from "../../../design-system/overlays/ButtonsGroup.tsx";
import { TessaroConfirmProceedModal } from "../../../design-system/overlays/TessaroConfirmProceedModal.tsx";
import { MoreMenu } from "../../../design-system/popovers/MoreMenu.tsx";
import { FailureBanner } from "../../../design-system/toasts/FailureBanner.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { useBranchWrites } from "../../records/useBranchWrites.ts";
import { settingsPage } from "../../widgets/settingsPage.tsx";
import { useSettingsBreadcrumbs } from "../../widgets/useSettingsBreadcrumbs.ts";
import { BranchCard } from "./BranchCard.tsx";

export const SettingsBranchesPage = settingsPage(ROUTES.SETTINGS_BRANCH, BranchesList);

function BranchesList() {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const branches = useAppContext().branches ?? [];
  const isAdmin = useAppStore(isOrgAdmin);
  const items = useSettingsBreadcrumbs(ROUTES.SETTINGS_BRANCH, t("Branches"));
  // Ids are kept rather than branch objects, so a tick survives when the list is replaced by newer
  // copies of the same branches.
  const [tickedIds, setTickedIds] = useState<string[]>([]);
  const [isAsking, setAsking] = useState(false);
  // A deleted branch leaves the list, and with that the selection.
  const selected = branches.filter(({ branchId }) => tickedIds.includes(branchId));
  // At least one branch has to remain. With three branches, one or two ticked can be deleted, none
  // or all three can't; with a single branch deletion is never offered.
  const canDeleteSelectedBranches = isAdmin && selected.length > 0 && selected.length < branches.length;

  // Works on the latest ids through the updater form, so two ticks in quick succession don't
  // overwrite each other.
  const tick = (branchId: string, isTicked: boolean) =>
    setTickedIds((ids) => (isTicked ? [...ids, branchId] : ids.filter((id) => id !== branchId)));

  return (
    <PageLayout
      href={ROUTES.SETTINGS_BRANCH}
      headerSlot={
        <PageHeader
          variant="form"
          title={t("BranchesSettings")}
          breadcrumbs={{ items }}
          actionsSlot={
            <BranchesActions canDelete={canDeleteSelectedBranches} onDelete={() => setAsking(true)} />
          }
        />
      }
    >
      <ScrollableContainerWithGap $isMobile={isSmallScreen}>
        {branches.map((branch) => (
          <BranchCard
            key={branch.branchId}
            branch={branch}
            isSelected={selected.includes(branch)}
            setIsSelected={(isTicked) => tick(branch.branchId, isTicked)}
          />
        ))}
      </ScrollableContainerWithGap>
      <DeleteBranchesDialog
        isOpen={isAsking}
        branches={selected}
        onClose={() => setAsking(false)}
        onDeleted={() => setTickedIds([])}
      />
    </PageLayout>
  );
}

/**
 * The same two actions in two forms: a menu on small screens, buttons side by side otherwise.
 * Deletion is disabled rather than left out when it isn't possible, and pressing it merely opens
 * the dialog.
 */
function BranchesActions({ canDelete, onDelete }: { canDelete: boolean; onDelete: () => void }) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const create = () => void navigate(ROUTES.SETTINGS_BRANCH_CREATE);
  if (isSmallScreen) {
    return (
      <MoreMenu
        items={[
          { id: "create", label: t("CreateBranch"), iconName: "plus", onClick: create },
          {
            id: "delete",
            label: t("DeleteField", { field: t("Branch") }),
            iconName: "delete",
            color: "danger",
            disabled: !canDelete,
            onClick: onDelete,
          },
        ]}
      />
    );
  }
  return (
    <ButtonsGroup>
      <Button $color="danger" iconName="delete" isDisabled={!canDelete} onPress={onDelete}>
        {t("Delete")}
      </Button>
      <SolidButton $color="brand" iconName="plus" onPress={create}>
        {t("CreateBranch")}
      </SolidButton>
    </ButtonsGroup>
  );
}

/**
 * The dialog gets the selection as it stands at each render, so a branch that has left the list is
 * no longer named or deleted.
 */
interface DeleteBranchesDialogProps {
  isOpen: boolean;
  branches: Branch[];
  onClose: () => void;
  onDeleted: () => void;
}

/**
 * Keeps the last failure itself and shows it under the question. It stays mounted while closed, so
 * the failure has to be cleared by hand.
 */
function DeleteBranchesDialog({ isOpen, branches, onClose, onDeleted }: DeleteBranchesDialogProps) {
  const { t } = useTranslation();
  const { deleteBranch } = useBranchWrites();
  const [failure, setFailure] = useState<unknown>();
  const field = t("branches");

  // Runs on dismissal and after success, so a failure from one opening isn't shown at the next.
  function close() {
    setFailure(undefined);
    onClose();
  }

  // Clears the earlier failure first, so that the banner doesn't linger while another try is
  // running.
  async function deleteAll() {
    setFailure(undefined);
    // The deletions run side by side, and allSettled waits for them all even if one is rejected.
    // With Promise.all the first rejection would end the wait while others were still under way.
    const outcomes = await Promise.allSettled(branches.map(({ branchId }) => deleteBranch(branchId)));
    // Finds the first rejection in the order of the branches. If two of three fail, one reason is
    // logged and shown.
    const failed = outcomes.find((outcome) => outcome.status === "rejected");
    // After a failure the dialog stays open and the ticks are kept. Branches that were deleted
    // drop out of the selection once they leave the list, so proceeding again then concerns the
    // remaining ones.
    if (failed) {
      logger.error("Error deleting branches:", failed.reason);
      return setFailure(failed.reason);
    }
    onDeleted();
    close();
  }

  return (
    <TessaroConfirmProceedModal
      visible={isOpen}
      header={t("DeleteFieldd", { field })}
      onProceed={deleteAll}
      onDismiss={close}
      confirmActionButton={
        <SolidButton $color="danger" iconName="delete">
          {t("Delete")}
        </SolidButton>
      }
    >
      <Stack $size="S_200">
        <Text>
          {t("ConfirmDeletingWithIdsDesc", { field, ids: branches.map(({ name }) => name).join(", ") })}
        </Text>
        <FailureBanner failure={failure} />
      </Stack>
    </TessaroConfirmProceedModal>
  );
}

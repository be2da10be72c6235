/*
 * Shows a warning with the names of the chosen members and runs one of two actions, deleting them
 * or revoking their accounts. Both go through run, which lets one action work at a time, reports
 * the outcome through the callbacks and closes the dialog on success. The revoke button appears
 * when at least one chosen member has an account. The parent owns both the open state and the
 * selection.
 */
import { useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { MEMBER_OPERATION } from "../../../contracts/members.ts";
import type { Member } from "../../../contracts/records/Member.ts";
import { getMemberName } from "../../../rules/getMemberName.ts";
import { Button } from "../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../design-system/buttons/SolidButton.tsx";
import { MobilePaddingDialog } from "../../design-system/display/formHelpers/MobilePaddingDialog.tsx";
import { Stack } from "../../design-system/layout/Stack.tsx";
import { FooterButtonsGroup } from "../../design-system/overlays/FooterButtonsGroup.tsx";
import { Overlay } from "../../design-system/overlays/Overlay.tsx";
import { Toast } from "../../design-system/toasts/Toast.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import { useMembers } from "../records/useMembers.ts";

export interface DeleteTeamMembersModalProps {
  isOpen: boolean;
  setOpen(isOpen: boolean): void;
  selectedMembers: readonly Member[];
  /**
   * Called before the dialog closes, as is its counterpart for revoked access.
   */
  onDeleteSuccess?(): void;
  onRevokeAccessSuccess?(): void;
  /**
   * The second argument tells which of the two actions failed, so one handler can word both
   * messages.
   */
  onError?(failure: unknown, operation: Removal): void;
}

type Removal = "Delete" | "RemoveAccess";

/** Asks before members are deleted, and offers to take their accounts away instead. Stays open after a failure. */
export function DeleteTeamMembersModal(props: DeleteTeamMembersModalProps) {
  const { isOpen, setOpen, selectedMembers } = props;
  const { t } = useTranslation();
  const { deleteUsers, updateSingleUser } = useMembers();
  // Names the action under way, so that its own button shows the loading state. While it is set,
  // Cancel is disabled and the overlay can't be dismissed.
  const [running, setRunning] = useState<Removal>();
  // A ref changes at once, whereas the state is seen only after the next render. Two quick presses
  // within one render would both find running undefined, and the action would start twice.
  const isBusy = useRef(false);
  // Members without an account are left out of the revocation. If none has one, the text advises
  // keeping them inactive instead.
  const withAccount = selectedMembers.filter(({ accAccess }) => accAccess);
  const names = selectedMembers.map(getMemberName).join(", ");

  async function run(operation: Removal, work: () => Promise<unknown>, onSuccess?: () => void) {
    if (isBusy.current) return;
    isBusy.current = true;
    setRunning(operation);
    try {
      await work();
      // Stands inside the try, so an error thrown by the callback is reported like a failed action
      // and leaves the dialog open.
      onSuccess?.();
      setOpen(false);
    } catch (failure) {
      // The failure ends here and is not thrown on, which is why the buttons can start run without
      // awaiting it.
      props.onError?.(failure, operation);
    } finally {
      // Released after success and failure alike; otherwise a failed attempt could not be repeated
      // from the open dialog.
      isBusy.current = false;
      setRunning(undefined);
    }
  }

  const deleteAll = () => deleteUsers(selectedMembers.map(({ userId }) => userId));
  async function revokeAll() {
    // Waits for every request, even after a refusal, so the dialog doesn't become usable again
    // while some are still under way. With three members and the second refused, the first and
    // third are revoked, and then the second's failure is thrown.
    const results = await Promise.allSettled(
      withAccount.map((member) =>
        updateSingleUser({ ...member, accAccess: false }, MEMBER_OPERATION.revoke_account),
      ),
    );
    // Takes the first refusal in the order of the members, not in time. Further ones are not
    // reported, so onError is called once.
    const refused = results.find((result) => result.status === "rejected");
    if (refused) throw refused.reason;
  }

  return (
    <Overlay
      isOpen={isOpen}
      setOpen={setOpen}
      isDismissable={!running}
      header={t("DeleteFieldd", { field: t("teammembers") })}
      footer={
        <FooterButtonsGroup>
          <Button isDisabled={running !== undefined} onPress={() => setOpen(false)}>
            {t("Cancel")}
          </Button>
          <SolidButton
            $color="danger"
            iconName="delete"
            isDisabled={selectedMembers.length === 0}
            $isLoading={running === "Delete"}
            onPress={() => void run("Delete", deleteAll, props.onDeleteSuccess)}
          >
            {t("Delete")}
          </SolidButton>
        </FooterButtonsGroup>
      }
    >
      <MobilePaddingDialog>
        <Toast toastId="team-deletion-warning" variant="banner" color="warning" hideClose>
          <Stack $size="S_150" style={{ alignItems: "start" }}>
            <Text $colorTheme="default">
              <strong>{t("AreYouSureDeleteTeamMembers", { names })}</strong>
            </Text>
            <Text $colorTheme="default">{t("DeletionIsIrreversibleWarning")}</Text>
            <Text $colorTheme="default">{t("TeamMemberDeletionConsequences")}</Text>
            <Text $colorTheme="default">
              <strong>
                {t(
                  withAccount.length > 0 ? "ConsiderRemovingAccessInstead" : "ConsiderKeepingInactiveInstead",
                )}
              </strong>
            </Text>
            {withAccount.length > 0 && (
              <SolidButton
                $size="small"
                iconName="userMinus"
                $isLoading={running === "RemoveAccess"}
                onPress={() => void run("RemoveAccess", revokeAll, props.onRevokeAccessSuccess)}
              >
                {t("RemoveAccess")}
              </SolidButton>
            )}
          </Stack>
        </Toast>
      </MobilePaddingDialog>
    </Overlay>
  );
}

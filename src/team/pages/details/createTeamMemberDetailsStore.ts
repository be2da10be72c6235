// Which dialog of a member's page is open.

import { createStore } from "zustand";
import { devtools, persist } from "zustand/middleware";
import { DEVTOOLS_ENABLED } from "../../../core/configuration/buildFlags.ts";
import { logger } from "../../../core/logging/logger.ts";
import { keepStoreIn } from "../../../core/storage/keepStoreIn.ts";
import { createPersonalStorage } from "../../../core/storage/personalData.ts";

const STORE_NAME = "tessaro-teamMember-details";
const VERSION = 1;

interface KeptDialogs {
  activeModal: "teamMember" | null;
  isGrantAccountConfirmationModalShown: boolean;
}

export interface TeamMemberDetailsState extends KeptDialogs {
  isConfirmDeletionModalShown: boolean;
  onActiveModalUpdated(activeModal: KeptDialogs["activeModal"]): void;
  onTeamMemberDeleteInitiated(): void;
  onTeamMemberDeleteCancelled(): void;
  onGrantAccountConfirmationInitiated(): void;
  onGrantAccountConfirmationCancelled(): void;
  onGrantAccountConfirmed(): void;
}

export type TeamMemberDetailsStore = ReturnType<typeof createTeamMemberDetailsStore>;

/** The question before a deletion is not kept: it would come back for the next member. */
const pickKept = (state: Partial<KeptDialogs>): KeptDialogs => ({
  activeModal: state.activeModal === "teamMember" ? "teamMember" : null,
  isGrantAccountConfirmationModalShown: state.isGrantAccountConfirmationModalShown === true,
});

export function createTeamMemberDetailsStore() {
  logger.info("Initialising a new TeamMemberDetailsStore");
  return createStore<TeamMemberDetailsState>()(
    devtools(
      persist(
        (set) => {
          const change = (label: string, fields: Partial<TeamMemberDetailsState>) =>
            void set(fields, false, `teamMemberDetailsStore/${label}`);
          const askToDelete = (label: string, isConfirmDeletionModalShown: boolean) => () =>
            change(label, { isConfirmDeletionModalShown });
          const askToGrant = (label: string, isGrantAccountConfirmationModalShown: boolean) => () =>
            change(label, { isGrantAccountConfirmationModalShown });
          return {
            ...pickKept({}),
            isConfirmDeletionModalShown: false,
            onActiveModalUpdated: (activeModal) => change("isEditTeamMemberModalOpenUpdate", { activeModal }),
            onTeamMemberDeleteInitiated: askToDelete("onTeamMemberDeleteInitiated", true),
            onTeamMemberDeleteCancelled: askToDelete("onTeamMemberDeleteCancelled", false),
            onGrantAccountConfirmationInitiated: askToGrant("onGrantAccountConfirmationInitiated", true),
            onGrantAccountConfirmationCancelled: askToGrant("onGrantAccountConfirmationCancelled", false),
            onGrantAccountConfirmed: askToGrant("onGrantAccountConfirmed", false),
          };
        },
        {
          name: STORE_NAME,
          version: VERSION,
          storage: keepStoreIn(createPersonalStorage(), VERSION, pickKept),
          partialize: (state) => pickKept(state),
        },
      ),
      { name: STORE_NAME, enabled: DEVTOOLS_ENABLED },
    ),
  );
}

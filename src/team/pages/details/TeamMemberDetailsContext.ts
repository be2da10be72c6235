import { useOutletContext } from "react-router";
import { useStore } from "zustand";
import type { MEMBER_OPERATION } from "../../../../contracts/members.ts";
import type { Member } from "../../../../contracts/records/Member.ts";
import type { MenuItem } from "../../../design-system/popovers/MenuItem.ts";
import type { TeamMemberDetailsState, TeamMemberDetailsStore } from "./createTeamMemberDetailsStore.ts";

export type AccountOperation = Extract<
  MEMBER_OPERATION,
  "grant_account" | "revoke_account" | "resent_invite"
>;

/** What the layout hands to the member's page, which is drawn only once the member is there. */
export interface TeamMemberDetailsContext {
  store: TeamMemberDetailsStore;
  user: Member;
  canEdit: boolean;
  /** A grant opens its dialog first. */
  handleAccountOperation(operation: AccountOperation): void;
  runningOperation: AccountOperation | undefined;
  dropdownItems: MenuItem[];
}

export const useTeamMemberDetailsContext = () => useOutletContext<TeamMemberDetailsContext>();

export const useTeamMemberDetailsStore = <Selected>(select: (state: TeamMemberDetailsState) => Selected) =>
  useStore(useTeamMemberDetailsContext().store, select);

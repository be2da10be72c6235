// The branch at hand, and what the person may do in it.
import { replaceEqualDeep } from "@tanstack/react-query";
import type { Branch } from "../../../../contracts/records/Branch.ts";
import type { Member } from "../../../../contracts/records/Member.ts";
import type { OverrideToken } from "../../../../contracts/records/OverrideToken.ts";
import type { SessionRecord } from "../../../../contracts/services/AccountService.ts";
import {
  type BusinessOverrideForm,
  createDefaultOverrideForm,
  decodeOverrideToken,
  findEnteredBusiness,
} from "../../permissions/BusinessOverrideForm.ts";
import {
  DEFAULT_EVALUATED_PERMISSION,
  type EvaluatedPermission,
} from "../../permissions/EvaluatedPermission.ts";
import { evaluateWithOverride } from "../../permissions/evaluatePermission.ts";
import { DEFAULT_TIME_ZONE } from "../../time/DEFAULT_TIME_ZONE.ts";
import { nowInSeconds } from "../../time/nowInSeconds.ts";
import { callValidateBusinessOverride } from "../calls/businessCalls.ts";
import { chooseBranch } from "../rules/chooseBranch.ts";
import { type EvaluatedBusinessState, evaluateBusinessState } from "../rules/evaluateBusinessState.ts";
import type { SliceTools } from "./SliceTools.ts";

export interface SessionState {
  tags: unknown[];
  evaluatedPermission: EvaluatedPermission;
  /** Absent until there is a session to judge by. */
  evaluatedBusinessState: EvaluatedBusinessState | undefined;
  errorReportingMeta: { businessId?: string; userId?: string; branchId?: string };
  /** The session's own record of the branch. */
  currBranch: Branch | null;
  timeZone: string;
  overwriteModalForm: BusinessOverrideForm | null;
}

/**
 * A reload replaces these facts as a whole, so the member whose view is taken must come with the
 * next session again or the view is lost.
 */
interface SessionFacts extends SessionRecord {
  /** With whose eyes the maker's staff look at the business. */
  overwritingMember?: Member | null;
}

const START: SessionState = {
  tags: [],
  evaluatedPermission: DEFAULT_EVALUATED_PERMISSION,
  evaluatedBusinessState: undefined,
  errorReportingMeta: {},
  currBranch: null,
  timeZone: DEFAULT_TIME_ZONE,
  overwriteModalForm: null,
};

/**
 * Rights and branch are derived from the facts held in this closure and the override form in the
 * store. Code that changes either must settle the branch again, or the stored rights go stale. The
 * data type is widened by appWideErrors, a field of the shell, since a submitted override reports
 * a refusal there.
 */
export function sessionSlice({ get, change }: SliceTools<SessionState & { appWideErrors: string | null }>) {
  /** The cache owns these. They are at hand here because rights follow branch and override at once. */
  let facts: SessionFacts = {};

  const evaluate = (branchId: string | undefined, form = get().overwriteModalForm) =>
    // What has not changed stays the same object, so that its readers are not drawn again.
    replaceEqualDeep(
      get().evaluatedPermission,
      evaluateWithOverride(facts.user, branchId, form, facts.overwritingMember),
    );

  // Two passes are needed. Rights without a branch come first, since chooseBranch takes them as
  // input; rights at the chosen branch follow. A member with B3 as admin and B1 as member, coming
  // from the closed B2, lands on B3 and is then judged as its admin.
  function settleBranch(form = get().overwriteModalForm) {
    const currBranch = chooseBranch(facts, get().currBranch?.branchId, evaluate(undefined, form));
    return { currBranch, evaluatedPermission: evaluate(currBranch?.branchId, form) };
  }

  function changeOverride(label: string, changes: Partial<BusinessOverrideForm>) {
    const before = get().overwriteModalForm;
    const form = { ...createDefaultOverrideForm(), ...before, ...changes };
    // The old form is judged at second 0, so an override that has expired meanwhile still counts
    // as the business it had entered. If it was in b and its expiry has passed, the comparison is
    // b against null, and the branch is cleared.
    const staysInBusiness = findEnteredBusiness(before, 0) === findEnteredBusiness(form, nowInSeconds());
    change(label, {
      overwriteModalForm: form,
      // The session of the other business brings its branches with it.
      ...(staysInBusiness
        ? settleBranch(form)
        : { currBranch: null, evaluatedPermission: evaluate("", form) }),
    });
  }

  return {
    ...START,

    /** Run whenever something in the session has changed. */
    handleInitialDataReload(session: SessionFacts) {
      // Must come before settleBranch, which reads facts.
      facts = session;
      const { evaluatedBusinessState, errorReportingMeta } = get();
      const { currBranch, evaluatedPermission } = settleBranch();
      change("app/handleInitialDataReload", {
        currBranch,
        evaluatedPermission,
        evaluatedBusinessState: replaceEqualDeep(
          evaluatedBusinessState,
          evaluateBusinessState(session.business),
        ),
        errorReportingMeta: replaceEqualDeep(errorReportingMeta, {
          businessId: session.business?.businessId ?? "",
          userId: session.user?.userId ?? "",
          branchId: currBranch?.branchId ?? "",
        }),
      });
    },

    onUpdateCurrBranch(branch: Branch | null) {
      const branchId = branch?.branchId;
      // The session's record wins over the one handed in, which may be out of date; an id unknown
      // to the session keeps the caller's record.
      change("app/onUpdateCurrBranch", {
        currBranch: facts.branches?.find((known) => known.branchId === branchId) ?? branch,
        evaluatedPermission: evaluate(branchId),
        errorReportingMeta: { branchId: branchId ?? "" },
      });
    },

    onResetBusinessModalForm: () => changeOverride("resetBusinessModalForm", createDefaultOverrideForm()),

    onUpdateBusinessModalForm: (changes: Partial<Omit<BusinessOverrideForm, "overwriteToken">>) =>
      changeOverride("app/onUpdateBusinessModalForm", changes),

    /** Answers the form as it came; rejects when the token cannot be read or nobody can check it. */
    async onSubmitBusinessOverride(
      form: BusinessOverrideForm,
      member?: Member | null,
    ): Promise<BusinessOverrideForm> {
      const { isMerchantOverwritting, overwriteToken, overwritingPerspective, overwritingMemberId } = form;
      const label = "app/handleBusinessOverrideSubmit";
      const choice = { isMerchantOverwritting, overwritingPerspective, overwritingMemberId };
      // Without a token there is nothing to check, and the business and expiry of the stored form
      // stay as they were. Staff already in b can so switch to a member's view.
      if (!isMerchantOverwritting || !overwriteToken) {
        // Set first, because changeOverride works out the rights from facts at once.
        facts = { ...facts, overwritingMember: member };
        changeOverride(label, choice);
        return form;
      }
      const token = decodeOverrideToken(overwriteToken);
      // Nothing has been changed up to here, so a rejected check leaves the state as it was. The
      // facts are read after the wait, which keeps a session that was reloaded in the meantime.
      if (await isAccepted(token)) {
        facts = { ...facts, overwritingMember: member };
        change(label, { appWideErrors: null });
        changeOverride(label, {
          ...choice,
          overwritingMerchantId: token.businessId,
          overwriteTokenExpiry: token.expiredAt,
        });
      } else {
        change(label, { appWideErrors: "Invalid Business Override Token" });
      }
      return form;
    },

    /** Holds until branch, override or session change. */
    onSubmitRolesPermissionOverride: (evaluatedPermission: EvaluatedPermission) =>
      change("app/handleRolesPermissionOverrideSubmitted", { evaluatedPermission }),
  };
}

async function isAccepted(token: Partial<OverrideToken>): Promise<boolean> {
  const { businessId, expiredAt } = token;
  // An expiry equal to the present second is already too late: at 1000, a token that ends at 1000
  // is refused without a call, and one that ends at 1001 goes on to the service.
  if (!businessId || !expiredAt || expiredAt <= nowInSeconds()) return false;
  return (await callValidateBusinessOverride({ ...token, businessId, expiredAt })).status === "valid";
}

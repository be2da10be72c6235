/*
 * Lists the members of the demo business with their branches and rights, covering admins,
 * managers, service staff, helpers, an invited member and one without an account. Small functions
 * fill in the common fields, and each entry adds or overrides what is its own. Branch names are
 * looked up in the demo branches while the module loads. The exported list is made last, when
 * phone numbers are added by position.
 */
import { MEMBER_ACCESS_LEVEL } from "../../../contracts/members.ts";
import { PERMISSION_LEVEL, type Permissions } from "../../../contracts/permissions.ts";
import type { Member, MemberBranch } from "../../../contracts/records/Member.ts";
import { BANGSAR, DEMO_BRANCHES, DEMO_BUSINESS_ID, GURNEY, TERMINAL } from "./DEMO_BUSINESS.ts";

const { VIEW, EDIT, DELETE } = PERMISSION_LEVEL;

/**
 * Members who are given this constant directly share one object. Those with further rights spread
 * it into a new one first, which leaves the others as they are.
 */
const SERVES_CUSTOMERS: Permissions = {
  booking_self: EDIT,
  payment_self: VIEW,
  reporting_self: VIEW,
  customers: VIEW,
};

/**
 * Here booking_all and payment reach beyond the member's own work, next to the _self rights that
 * SERVES_CUSTOMERS has as well.
 */
const MANAGES_A_BRANCH: Permissions = {
  pos: true,
  booking_all: DELETE,
  booking_self: DELETE,
  customers: DELETE,
  catalogues: EDIT,
  payment: DELETE,
  payment_self: DELETE,
  reporting: VIEW,
  reporting_self: VIEW,
  report_daily_view: true,
  expenses: EDIT,
  members: VIEW,
  commissions: { view_comms_value: true },
};

/**
 * Entries through withAccount are active and have access. The two built with describe set
 * accAccess and state themselves, because theirs differ. Where a manager also serves customers,
 * serviceTeam has to come after the spread of manages, which sets it to false.
 */
const MEMBERS: Member[] = [
  withAccount("aisyah", "Nurul Aisyah", "binti Rahman", "#a57eb5", {
    orgAccessLevel: MEMBER_ACCESS_LEVEL.admin,
    branches: [manages(BANGSAR), manages(GURNEY), manages(TERMINAL)],
  }),
  withAccount("weiling", "Wei Ling", "Tan", "#5ba5d6", {
    permissions: MANAGES_A_BRANCH,
    branches: [{ ...manages(BANGSAR), serviceTeam: true }, helps(GURNEY)],
  }),
  withAccount("priya", "Priya", "Nair", "#f39c12", {
    permissions: {
      pos: true,
      customers: EDIT,
      payment: EDIT,
      payment_self: EDIT,
      booking_all: VIEW,
      catalogues: VIEW,
      report_daily_view: true,
    },
    branches: [helps(BANGSAR)],
  }),
  withAccount("hafiz", "Hafiz", "bin Ismail", "#5dd48f", {
    permissions: SERVES_CUSTOMERS,
    branches: [serves(BANGSAR)],
  }),
  withAccount("jiahui", "Jia Hui", "Lim", "#1abc9c", {
    permissions: {
      pos: true,
      booking_all: EDIT,
      booking_self: EDIT,
      customers: EDIT,
      customers_contacts_hide: true,
    },
    branches: [helps(BANGSAR), helps(GURNEY)],
  }),
  withAccount("meifong", "Mei Fong", "Wong", "#b45e55", {
    permissions: { ...SERVES_CUSTOMERS, pos: true, commissions: { view_comms_value: true } },
    branches: [serves(BANGSAR)],
  }),
  withAccount("kavitha", "Kavitha", "a/p Subramaniam", "#e67e22", {
    permissions: SERVES_CUSTOMERS,
    branches: [serves(BANGSAR), serves(GURNEY)],
  }),
  withAccount("chongming", "Chong Ming", "Lee", "#7097bd", {
    permissions: MANAGES_A_BRANCH,
    branches: [{ ...manages(GURNEY), serviceTeam: true }],
  }),
  withAccount("hajar", "Siti Hajar", "binti Othman", "#27ae60", {
    permissions: SERVES_CUSTOMERS,
    branches: [serves(TERMINAL)],
  }),
  withAccount("arvin", "Arvin", "Raj", "#e2dab9", {
    permissions: { ...SERVES_CUSTOMERS, pos: true },
    branches: [serves(TERMINAL)],
  }),
  withAccount("linh", "Thi Linh", "Nguyen", "#7097bd", {
    permissions: SERVES_CUSTOMERS,
    branches: [serves(GURNEY)],
  }),
  {
    ...describe("jennifer", "Jennifer", "anak Jugah", "#5ba5d6"),
    branches: [serves(TERMINAL)],
    accAccess: false,
    state: "without-merchant-account",
  },
  {
    ...describe("dharshini", "Dharshini", "Muniandy", "#a57eb5"),
    permissions: SERVES_CUSTOMERS,
    branches: [helps(BANGSAR)],
    accAccess: true,
    state: "invited",
    invitationCode: "MELATI",
  },
  withAccount("nadia", "Nadia", "binti Karim", "#e67e22", {
    permissions: { report_daily_view: true },
    branches: [helps(BANGSAR)],
  }),
];

/**
 * Numbers follow the position in the list: the first member's ends in 101, the fourteenth's in
 * 114. Adding a member at the end leaves the numbers of the others unchanged.
 */
export const DEMO_MEMBERS = MEMBERS.map(
  (member, index): Member => ({ ...member, userPhoneNo: `+60120001${101 + index}` }),
);

/**
 * The fields that each member needs, with the email made from the user id. The access level is
 * that of a plain member unless the entry overrides it.
 */
function describe(userId: string, userFirstName: string, userLastName: string, userColor: string) {
  return {
    userId,
    businessId: DEMO_BUSINESS_ID,
    userFirstName,
    userLastName,
    userEmail: `${userId}@orvella.example`,
    userColor,
    orgAccessLevel: MEMBER_ACCESS_LEVEL.member,
  };
}

function withAccount(
  userId: string,
  firstName: string,
  lastName: string,
  color: string,
  rest: Partial<Member>,
): Member {
  // The rest is spread last so that it wins: this is how the admin replaces the member level set
  // by describe.
  return { ...describe(userId, firstName, lastName, color), accAccess: true, state: "active", ...rest };
}

/**
 * Admin of one branch, but not in its service team.
 */
function manages(branchId: string): MemberBranch {
  return belongTo(branchId, MEMBER_ACCESS_LEVEL.admin, false);
}

/**
 * A plain member of the branch who is in its service team.
 */
function serves(branchId: string): MemberBranch {
  return belongTo(branchId, MEMBER_ACCESS_LEVEL.member, true);
}

/**
 * The same access level as serves, but outside the service team.
 */
function helps(branchId: string): MemberBranch {
  return belongTo(branchId, MEMBER_ACCESS_LEVEL.member, false);
}

function belongTo(branchId: string, accessLevel: MEMBER_ACCESS_LEVEL, serviceTeam: boolean): MemberBranch {
  // Taken from the branch record, so a renamed branch carries over by itself. An id that matches
  // no branch gives an undefined name and no error.
  const branchName = DEMO_BRANCHES.find((branch) => branch.branchId === branchId)?.name;
  return { branchId, branchName, accessLevel, serviceTeam };
}

/*
 * Follows rights from the member record to the answer that a page or a data set gets. Members are
 * first evaluated, with and without a staff override, and the entered business is checked against
 * its token's expiry. The last tests feed evaluated permissions straight into the page and data
 * lookups, so a failure there points at the levels and not at the evaluation.
 */
import { expect, test } from "vitest";
import type { PERMISSION_KEY, Permissions } from "../../../contracts/permissions.ts";
import type { Member } from "../../../contracts/records/Member.ts";
import { findDataLevel, findPageLevel } from "./accessLevels.ts";
import {
  createDefaultOverrideForm,
  decodeOverrideToken,
  findEnteredBusiness,
} from "./BusinessOverrideForm.ts";
import {
  DEFAULT_EVALUATED_PERMISSION,
  type EvaluatedPermission,
  FULL_PERMISSIONS,
} from "./EvaluatedPermission.ts";
import { evaluatePermission, evaluateWithOverride } from "./evaluatePermission.ts";
import type { RESOURCE_TYPE } from "./RESOURCE_TYPE.ts";

/**
 * An ordinary member with no branches and no stored rights; each case adds only what it is about.
 */
const describe = (rest: Partial<Member>): Member => ({
  userId: "u1",
  businessId: "b1",
  userEmail: "u1@salon.example",
  orgAccessLevel: "member",
  ...rest,
});

const OWN: Permissions = { customers: 1, commissions: { view_comms_value: true } };
/**
 * Administrator in one branch and plain member in the other, so the same record gives different
 * answers as the branch id changes.
 */
const BRANCHES: Member["branches"] = [
  { branchId: "kl", accessLevel: "admin" },
  { branchId: "penang", accessLevel: "member" },
];
/**
 * Stored rights do not matter for organisation administrators: even an empty permissions object is
 * replaced by the full set.
 */
const ADMIN = { isOrgAdmin: true, isBranchAdmin: true, permissions: FULL_PERMISSIONS };

test.each<[string, Member | null, string | undefined, Partial<EvaluatedPermission>]>([
  ["nobody", null, "kl", DEFAULT_EVALUATED_PERMISSION],
  ["an organisation's administrator", describe({ orgAccessLevel: "admin", permissions: {} }), "kl", ADMIN],
  ["the maker's staff", describe({ _internalRole: "EXT_SALES" }), "kl", { isZentrikAdmin: true, ...ADMIN }],
  [
    "a role that is none of theirs",
    describe(JSON.parse('{"_internalRole":"NONE"}')),
    "kl",
    { isOrgAdmin: false },
  ],
  [
    "a branch's administrator there",
    describe({ branches: BRANCHES, permissions: OWN }),
    "kl",
    { isOrgAdmin: false, isBranchAdmin: true, canViewCommissionValues: true, permissions: OWN },
  ],
  ["the same in another branch", describe({ branches: BRANCHES }), "penang", { isBranchAdmin: false }],
  ["the same without a branch", describe({ branches: BRANCHES }), undefined, { isBranchAdmin: false }],
  ["a member without rights", describe({}), "kl", { canViewCommissionValues: false, permissions: null }],
])("rights of %s", (_who, user, branchId, expected) => {
  // Only the fields that a case names are compared, so the short expectations say nothing about
  // the rest.
  expect(evaluatePermission(user, branchId)).toMatchObject(expected);
});

test("only the maker's staff see a business with a member's eyes", () => {
  const override = {
    ...createDefaultOverrideForm(),
    overwritingPerspective: "user" as const,
    overwritingMemberId: "u2",
  };
  const staff = describe({ _internalRole: "FULL" });
  const member = describe({ userId: "u2", branches: BRANCHES, permissions: OWN });
  const look = (user: Member, seen: Member | null) => evaluateWithOverride(user, "kl", override, seen);
  // Compared in full: everything comes from the member seen, "kl" administration included, except
  // the staff flag, which stays true.
  expect(look(staff, member)).toEqual({
    isZentrikAdmin: true,
    isOrgAdmin: false,
    isBranchAdmin: true,
    canViewCommissionValues: true,
    permissions: OWN,
  });
  // Seeing through an administrator's eyes gives an administrator's rights, as the member is
  // evaluated by the same rules.
  expect(look(staff, { ...member, orgAccessLevel: "admin" })).toMatchObject(ADMIN);
  // While the chosen member is not there, staff keep their own rights instead of falling to none.
  expect(look(staff, null)).toMatchObject(ADMIN);
  // For anyone but staff the override is ignored, although it names a matching member.
  expect(look(describe({}), member)).toEqual(evaluatePermission(describe({}), "kl"));
});

test("a business stays entered until the second in which the token expires", () => {
  const form = {
    ...createDefaultOverrideForm(),
    isMerchantOverwritting: true,
    overwritingMerchantId: "b2",
    overwriteTokenExpiry: 100,
  };
  // The expiry itself is already too late: with an expiry of 100, second 99 still gives "b2" and
  // second 100 gives null.
  expect([99, 100].map((now) => findEnteredBusiness(form, now))).toEqual(["b2", null]);
  // The token has not expired at 99, so it is the switched-off flag alone that closes the
  // business.
  expect(findEnteredBusiness({ ...form, isMerchantOverwritting: false }, 99)).toBeNull();
  // The token is JSON in base64, and blanks or a line break around it, as pasting may leave, are
  // accepted.
  expect(decodeOverrideToken(` ${btoa('{"businessId":"b2","expiredAt":100}')}\n`)).toEqual({
    businessId: "b2",
    expiredAt: 100,
  });
  expect(() => decodeOverrideToken("no token")).toThrow();
});

const [NONE, VIEW, EDIT, ALL] = [0, 1, 2, 3] as const;

// Some pages look at a second right. For booking_all the higher of the two counts, so booking_self
// at 2 gives 2. The daily report opens fully with reporting at 1 even though its own switch is
// false. Organisation settings follow the administrator flag, so the full set of rights still
// gives 0.
test.each<[PERMISSION_KEY | undefined, Permissions | null, number]>([
  [undefined, null, ALL],
  ["help", null, ALL],
  ["pos", null, NONE],
  ["pos", { pos: true }, ALL],
  ["customers", { customers: VIEW }, VIEW],
  ["commissions", { commissions: { view_comms_value: false } }, NONE],
  ["commissions", { commissions: { view_comms_value: true } }, ALL],
  ["booking_all", { booking_self: EDIT }, EDIT],
  ["payment", { payment_self: VIEW, payment: ALL }, ALL],
  ["report_daily_view", { report_daily_view: false, reporting: VIEW }, ALL],
  ["report_daily_view", { report_daily_view: false }, NONE],
  ["customers_contacts_hide", { customers_contacts_hide: true }, ALL],
  ["org_settings", FULL_PERMISSIONS, NONE],
])("a page for %s is open with %o up to level %i", (key, permissions, level) => {
  expect(findPageLevel(key, { ...DEFAULT_EVALUATED_PERMISSION, permissions })).toBe(level);
});

test("a branch's administrator may do everything with its data, but not with the organisation's pages", () => {
  // Customers is stored at 1 only, so any higher level must come from the branch flag.
  const manager = { ...DEFAULT_EVALUATED_PERMISSION, isBranchAdmin: true, permissions: { customers: VIEW } };
  const levels = (...types: RESOURCE_TYPE[]) => types.map((type) => findDataLevel(type, manager));
  // Neither type is among the stored rights; the flag is checked before they are read.
  expect(levels("payment", "SETTINGS")).toEqual([ALL, ALL]);
  expect(findDataLevel("customers", { ...manager, isBranchAdmin: false })).toBe(VIEW);
  // SETTINGS matches no stored right, so without an administrator flag it reads as absent and
  // gives 0.
  expect(findDataLevel("SETTINGS", { ...manager, isBranchAdmin: false })).toBe(NONE);
  expect([findPageLevel("branch_settings", manager), findPageLevel("org_settings", manager)]).toEqual([
    ALL,
    NONE,
  ]);
});

/*
 * Drives real stores from createAppStore and checks the state they reach, the answers their
 * actions give and the text they leave in storage. A case may seed a record with keep and
 * keepInMemory, waits in openStore until the record has been merged, and then hands in a session
 * through handleInitialDataReload. That order matters, because the restored branch id and override
 * are inputs to the choice of branch and rights. Checks with toBe stand where the very same object
 * is required, not just an equal one.
 */
import { expect, test, vi } from "vitest";
import type { StateStorage } from "zustand/middleware";
import type { Member } from "../../../../contracts/records/Member.ts";
import { createDefaultOverrideForm } from "../../permissions/BusinessOverrideForm.ts";
import { nowInSeconds } from "../../time/nowInSeconds.ts";
import { createAppStore, NO_STORAGE, stopKeeping } from "./createAppStore.ts";

/**
 * The business lists B1 first while the member lists B3 first, so the id that comes out tells
 * whose order was followed. B2 is missing from the member's list and stands for a closed branch.
 */
const BRANCHES = ["B1", "B2", "B3"].map((branchId) => ({ branchId, name: branchId }));
const MEMBER: Member = {
  userId: "mei",
  businessId: "b",
  userEmail: "mei@salon.example",
  orgAccessLevel: "member",
  permissions: { customers: 1 },
  branches: [
    { branchId: "B3", accessLevel: "admin" },
    { branchId: "B1", accessLevel: "member" },
  ],
};
const BUSINESS = { businessId: "b", name: "Salon" };

/**
 * The text written last is what the next store over the same object reads, which lets one case
 * open two stores in a row. The asynchronous getItem makes restoring end after createAppStore has
 * returned, and the mocked setItem lets a test count writes.
 */
function keepInMemory(text: string | null = null) {
  const storage = { text, getItem: async () => storage.text, removeItem() {}, setItem: vi.fn() };
  storage.setItem.mockImplementation((_name: string, next: string) => {
    storage.text = next;
  });
  return storage;
}

/**
 * An action run before the restore could be undone by it, because merge lays the stored fields
 * over the current ones.
 */
async function openStore(storage: StateStorage = NO_STORAGE) {
  const store = createAppStore({}, storage);
  await vi.waitUntil(() => store.getState().isRestored);
  return store;
}

const keep = (state: object, version = 1) => JSON.stringify({ state, version });

test.each([
  ["the first of the member's own", {}, undefined, "B3"],
  [
    "the business's first for one of its admins",
    { business: { admins: [{ userId: "mei" }] } },
    undefined,
    "B1",
  ],
  ["the business's first for an administrator", { user: { orgAccessLevel: "admin" } }, undefined, "B1"],
  ["the one from before", {}, "B1", "B1"],
  ["not one that is closed to the member", {}, "B2", "B3"],
  ["none in a business without branches", { branches: [] }, "B1", undefined],
  ["none without a business", { business: undefined }, "B1", undefined],
])("the branch at the start is %s", async (_which, changes, storedId, expected) => {
  // The stored name differs from the session's, so the identity check below fails if the store
  // goes on with the restored copy.
  const storage = keepInMemory(
    storedId ? keep({ currBranch: { branchId: storedId, name: "Old name" } }) : null,
  );
  const store = await openStore(storage);
  const {
    user,
    business,
    branches = BRANCHES,
  } = { business: {}, user: {}, ...changes } as {
    user: object;
    business?: object;
    branches?: typeof BRANCHES;
  };
  store.getState().handleInitialDataReload({
    user: { ...MEMBER, ...user },
    business: business && { ...BUSINESS, ...business },
    branches,
  });
  expect(store.getState().currBranch).toBe(branches.find(({ branchId }) => branchId === expected) ?? null);
  expect(JSON.parse(storage.text ?? "").state.currBranch?.branchId).toBe(expected);
});

test("rights follow the branch and the member, and readers hear only of what changed", async () => {
  const store = await openStore();
  const { handleInitialDataReload, onUpdateCurrBranch } = store.getState();
  const session = { user: MEMBER, business: BUSINESS, branches: BRANCHES };
  handleInitialDataReload(session);
  const first = store.getState();
  expect(first).toMatchObject({
    evaluatedPermission: { isBranchAdmin: true },
    evaluatedBusinessState: { withMerchant: true, pendingMigration: true },
  });
  // These are new objects with the old ids. The current B3 record must be swapped for its new
  // version at index 2, while rights and reporting data come out equal and so keep their old
  // objects.
  const renamed = BRANCHES.map((branch) => ({ ...branch, name: `New ${branch.name}` }));
  handleInitialDataReload({ ...session, branches: renamed });
  expect(store.getState().currBranch).toBe(renamed[2]);
  expect(store.getState().evaluatedPermission).toBe(first.evaluatedPermission);
  expect(store.getState().errorReportingMeta).toBe(first.errorReportingMeta);

  // The B1 record passed here still has its old name; the store looks up the id in the session and
  // takes the renamed record. The member is a plain member at B1, so the admin right held at B3
  // goes.
  onUpdateCurrBranch({ branchId: "B1", name: "Old name" });
  expect(store.getState()).toMatchObject({
    currBranch: renamed[0],
    evaluatedPermission: { isBranchAdmin: false, permissions: MEMBER.permissions },
    errorReportingMeta: { branchId: "B1" },
  });
  handleInitialDataReload({ ...session, user: { ...MEMBER, orgAccessLevel: "admin" } });
  expect(store.getState().evaluatedPermission.isOrgAdmin).toBe(true);
});

test("the maker's staff take a member's view, and leave a business with all that it gave", async () => {
  const entered = {
    ...createDefaultOverrideForm(),
    overwriteToken: "secret",
    isMerchantOverwritting: true,
    overwritingMerchantId: "b",
    overwriteTokenExpiry: nowInSeconds() + 60,
  };
  const storage = keepInMemory(keep({ overwriteModalForm: entered }));
  const store = await openStore(storage);
  const { handleInitialDataReload, onSubmitBusinessOverride, onResetBusinessModalForm } = store.getState();
  const staff: Member = { ...MEMBER, userId: "farah", branches: [], _internalRole: "FULL" };
  handleInitialDataReload({ user: staff, business: BUSINESS, branches: BRANCHES });
  expect(store.getState().currBranch?.branchId).toBe("B1");
  store.getState().onUpdateCurrBranch(BRANCHES[2] ?? null);

  const view = { ...entered, overwriteToken: "", overwritingPerspective: "user" as const };
  // The staff stay in business b, so the branch is settled anew with the member's rights: B3 is on
  // mei's list as admin, and the staff's own isOrgAdmin gives way.
  await onSubmitBusinessOverride({ ...view, overwritingMemberId: "mei" }, MEMBER);
  expect(store.getState()).toMatchObject({
    currBranch: { branchId: "B3" },
    evaluatedPermission: { isOrgAdmin: false, isBranchAdmin: true, permissions: MEMBER.permissions },
  });
  expect(storage.text).not.toContain("secret");

  // The default form enters no business, which counts as leaving b: the branch goes at once, and
  // rights are judged for the staff themselves again.
  onResetBusinessModalForm();
  expect(store.getState()).toMatchObject({
    currBranch: null,
    overwriteModalForm: { isMerchantOverwritting: false, overwritingMerchantId: null },
    evaluatedPermission: { isOrgAdmin: true },
  });
});

// An expiry of 1 is one second after the epoch and so long past; readKept then turns the whole
// form into null instead of keeping its choices.
test.each([
  ["broken", "{broken"],
  ["of another version", keep({ isSideNavOpen: true }, 2)],
  [
    "an override that has expired",
    keep({ overwriteModalForm: { isMerchantOverwritting: true, overwriteTokenExpiry: 1 } }),
  ],
])("a stored record that is %s counts for nothing", async (_what, text) => {
  const store = await openStore(keepInMemory(text));
  expect(store.getState()).toMatchObject({ isSideNavOpen: false, overwriteModalForm: null });
});

test("a store that keeps nothing any more writes nothing back", async () => {
  const storage = keepInMemory();
  const store = await openStore(storage);
  // The unread count is not among the kept names, so the second store begins at 0, whereas the
  // open side navigation comes back.
  store.getState().incrementUnreadCount();
  store.getState().onIsSideNavOpenUpdated(true);
  store.getState().setOpenedModal("BRANCH_MODAL", true);
  const written = storage.setItem.mock.calls.length;
  expect((await openStore(storage)).getState()).toMatchObject({
    isSideNavOpen: true,
    unreadNotificationCount: 0,
  });
  stopKeeping(store);
  store.getState().onIsSideNavOpenUpdated(false);
  expect(storage.setItem).toHaveBeenCalledTimes(written);
});

test("toasts leave with their page unless they say otherwise, and all of one id leave together", async () => {
  const store = await openStore();
  const { addGlobalToast, removeGlobalToast, clearRouteScopedToasts } = store.getState();
  for (const toastId of ["a", "b", "b"]) addGlobalToast({ toastId, dismissOnRouteChange: false });
  addGlobalToast({ toastId: "c" });
  addGlobalToast({ toastId: "d", dismissOnRouteChange: true });
  clearRouteScopedToasts();
  expect(store.getState().globalToasts.map(({ toastId }) => toastId)).toEqual(["a", "b", "b"]);
  removeGlobalToast("b");
  expect(store.getState().globalToasts.map(({ toastId }) => toastId)).toEqual(["a"]);
});

test("the menus answer whether a page is to be opened", async () => {
  const store = await openStore();
  const { onBottomNavTileClicked, onSideNavTileClicked, onExpandedMenuItemToggle, onIsBottomNavOpenUpdated } =
    store.getState();
  const stay = { shouldNavigate: false, path: null };
  onIsBottomNavOpenUpdated(true);
  expect(onBottomNavTileClicked("/settings", false)).toEqual(stay);
  expect(store.getState()).toMatchObject({ sideNavView: "settings", isBottomNavOpen: true });
  expect(onBottomNavTileClicked("/payments", true)).toEqual(stay);
  expect(onBottomNavTileClicked("/payments/all", false)).toEqual({
    shouldNavigate: true,
    path: "/payments/all",
  });
  expect(store.getState()).toMatchObject({ selectedBottomNavGroup: "/payments", isBottomNavOpen: false });
  expect(onSideNavTileClicked({ navItem: "/team", isNavGroup: true })).toEqual({
    shouldNavigate: true,
    path: "/team",
  });
  expect(onSideNavTileClicked({ isNavGroup: false })).toEqual(stay);
  expect(store.getState().isSideNavOpen).toBe(true);
  // The toggles go from /team to /reports and then, as the same path comes twice, to null.
  for (const path of ["/team", "/reports", "/reports"]) onExpandedMenuItemToggle(path);
  expect(store.getState().expandedMenuItem).toBeNull();
});

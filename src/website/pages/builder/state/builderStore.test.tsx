/*
 * Checks the builder's store together with its storage on the real `window.location`,
 * `window.history` and `localStorage`. Each test first sets an address and then creates a store,
 * since the store reads the address while it is being created. The tests then call the store's
 * actions and look at the state, the address or the history entry. The device is cleared before
 * each test and the first address is put back after it, so that no panel or record leaks into the
 * next one.
 */
import { afterEach, beforeEach, expect, test } from "vitest";
import { clearDevice } from "../../../../testing/sessionTestTools.tsx";
import { createMiniprogramCustomisationStore } from "./createMiniprogramCustomisationStore.ts";

/**
 * Has to equal the name under which the store persists, or the seeded records would not be found.
 */
const RECORD = "orvella-miniprogram-customisation-storage";
const { href } = window.location;
/**
 * `idx: 3` plays the part of state that belongs to the router, which a later change of panel has
 * to leave in the entry.
 */
const openAt = (search: string) => {
  window.history.replaceState({ idx: 3 }, "", `/builder${search}`);
  return createMiniprogramCustomisationStore();
};

beforeEach(clearDevice);
afterEach(() => window.history.replaceState(null, "", href));

test.each([
  ["?panelId=aGVhZGVy", "header"],
  ["?panelId=header", "header"],
  // Both are valid codes as well, for nothing that the builder knows.
  ["?panelId=carousel", "carousel"],
  ["?panelId=home", "home"],
  ["?panelId=xyz", "links"],
  ["", "links"],
])("the address %s opens the panel %s", (search, panelId) => {
  // The stored panel differs from the expected one in the first four rows, so they show that the
  // address wins; "ms" shows that the rest of the record survives.
  localStorage.setItem(RECORD, JSON.stringify({ state: { panelId: "links", language: "ms" }, version: 1 }));
  expect(openAt(search).getState()).toMatchObject({ panelId, language: "ms" });
  // Text that is not JSON is read as no record, and the panel of the address still opens.
  localStorage.setItem(RECORD, "{broken");
  expect(openAt("?panelId=aGVhZGVy").getState().panelId).toBe("header");
});

test("the open panel stands in the address, in the same entry of the history, until the builder is left", () => {
  const store = openAt("?debug=1");
  const entries = window.history.length;
  store.getState().onPanelIdChanged("theme-settings");
  expect(window.location.search).toBe("?debug=1&panelId=dGhlbWUtc2V0dGluZ3M=");
  expect(window.history.state).toEqual({ idx: 3, panel: "theme-settings" });
  expect(window.history.length).toBe(entries);

  // The path is no longer the one at which the store was created, so the change of panel by
  // `onHomeClicked` leaves this address alone.
  window.history.replaceState(null, "", "/elsewhere");
  store.getState().onHomeClicked();
  expect(window.location.search).toBe("");
});

test("a press opens a section's panel, and the next one goes back; a section without a panel opens the drawer alone", () => {
  const store = openAt("");
  const { onWidgetClicked, onWidgetEditClicked, onPageSettingsClicked, onDrawerOpenChanged } =
    store.getState();
  const follow = (press: () => void) => {
    press();
    return store.getState().panelId;
  };
  expect(follow(() => onWidgetClicked("header"))).toBe("header");
  // No panel is found for this id, so the one from the press before stays.
  expect(follow(() => onWidgetClicked("v3-order-summary"))).toBe("header");
  expect(follow(() => onWidgetEditClicked("carousel"))).toBe("carousel");
  expect(follow(() => onWidgetEditClicked("carousel"))).toBe("home");
  expect(follow(onPageSettingsClicked)).toBe("booking-settings");
  expect(store.getState().isDrawerOpen).toBe(true);
  expect(follow(() => onDrawerOpenChanged(false))).toBe("home");
});

test("the sections of a page are listed once, and one that goes takes its description along", () => {
  const store = openAt("?panelId=header");
  const { onPageTypeChanged, onWidgetAdded, onWidgetRemoved } = store.getState();
  onWidgetRemoved("header");
  expect(store.getState()).toMatchObject({ panelId: "home" });
  expect(store.getState().visibleBookingWidgets).not.toContain("header");
  // From here on, adding and removing edit the list of the payment page.
  onPageTypeChanged("payment-details");
  onWidgetRemoved("terms-conditions");
  onWidgetAdded("terms-conditions");
  onWidgetAdded("terms-conditions");
  expect(store.getState().visiblePaymentWidgets).toEqual([
    "customer-details",
    "payment-methods",
    "terms-conditions",
  ]);
});

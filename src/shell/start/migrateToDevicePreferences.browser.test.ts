import { afterEach, beforeEach, expect, test } from "vitest";
import { readLocalDevicePreferences } from "../../core/preferences/localDevicePreferences.ts";
import { migrateToDevicePreferences } from "./migrateToDevicePreferences.ts";

beforeEach(() => localStorage.clear());
afterEach(() => localStorage.clear());

test("an earlier edition's choices become preferences, and a new device has none to beat the member's", () => {
  migrateToDevicePreferences();
  expect(readLocalDevicePreferences()).toBeNull();

  localStorage.clear();
  localStorage.setItem("orvella-locale-preferences", "my");
  const calendar = { state: { selectedView: "DAY" }, version: 1 };
  localStorage.setItem("tessaro-appointments-persistent-store", JSON.stringify(calendar));
  migrateToDevicePreferences();
  const migrated = readLocalDevicePreferences();
  expect(migrated).toMatchObject({ locale: "ms-MY", calendarStorage: { selectedView: "DAY" } });

  localStorage.removeItem("orvella-device-prefs");
  migrateToDevicePreferences();
  expect(readLocalDevicePreferences()).toBeNull();
});

/*
 * Pins the addresses that the message tabs open when no branch is given: the plain settings
 * addresses, in tab order.
 */
import type { TFunction } from "i18next";
import { expect, test } from "vitest";
import { getCommunicationsSettingsTabs } from "./settingsTabs.ts";

// `t` is replaced by a function that returns its key, so no texts are loaded.
test("without a branch the message tabs name none", () => {
  const tabs = getCommunicationsSettingsTabs(((key: string) => key) as TFunction);
  expect(tabs.map(({ actualHref }) => actualHref)).toEqual([
    "/settings/communications/whatsapp/",
    "/settings/communications/messageTemplate/",
  ]);
});

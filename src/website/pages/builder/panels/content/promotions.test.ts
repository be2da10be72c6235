/*
 * Runs rebuildPromotions and canBePromoted on plain objects. The callback gets a Map from service
 * id to reason, and the order of its keys becomes the display order.
 */
import { expect, test } from "vitest";
import type { Service } from "../../../../../../contracts/records/Service.ts";
import { canBePromoted, rebuildPromotions } from "./promotions.ts";

const item = (serviceId: string, displayOrder: number, discountReason = "") => ({
  serviceId,
  displayOrder,
  discountReason,
});

test("services take their places one after another, and keep reasons of at most 60 characters", () => {
  const all = rebuildPromotions({}, (reasons) => reasons.set("a", "").set("b", "").set("c", ""));
  expect(all).toEqual({ promotionalItems: [item("a", 0), item("b", 1), item("c", 2)], isActive: true });
  // Setting a key that the Map already holds leaves it in its place, so "b" stays second. Its 70
  // characters are cut to 60.
  const reasoned = rebuildPromotions({ ...all, isActive: false }, (reasons) =>
    reasons.set("b", "x".repeat(70)),
  );
  expect(rebuildPromotions(reasoned, (reasons) => reasons.delete("a"))).toEqual({
    promotionalItems: [item("b", 0, "x".repeat(60)), item("c", 1)],
    isActive: false,
  });
});

test("a stored service stays where it is, though nobody sees it, and counts once", () => {
  // "gone" stands here twice. The Map keeps the key's first place but its last reason, so the
  // places 0, 1, 5 turn into 0 and 1, and "b" follows at 2.
  const promotionalItems = [item("gone", 0, "Was cheap"), item("a", 1), item("gone", 5, "Is cheap")];
  const changed = rebuildPromotions({ promotionalItems }, (reasons) => reasons.set("b", ""));
  expect(changed.promotionalItems).toEqual([item("gone", 0, "Is cheap"), item("a", 1), item("b", 2)]);
});

test.each<[Partial<Service>, boolean]>([
  [{ discount: 10, visibleOnline: true }, true],
  [{ discount: 0, discountValue: 5, visibleOnline: true }, true],
  [{ discount: 10, visibleOnline: false }, false],
  [{ visibleOnline: true }, false],
])("a service with %j can be promoted: %s", (service, expected) => {
  expect(canBePromoted({ serviceId: "s", ...service })).toBe(expected);
});

/*
 * Tests the commission panel in a real browser, with spies in place of the caller. `draw` renders
 * it with one member, and the tests look at which callbacks were called, how often and with what.
 * They cover the panel's own request for another split, and the presses on a row that holds
 * controls of its own.
 */
import { expect, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../../design-system/gallery/GalleryStage.tsx";
import {
  CommissionMemberAssignment,
  type CommissionMemberAssignmentProps,
} from "./CommissionMemberAssignment.tsx";

/**
 * `given` is laid over the defaults last, so a test names only the props it is about.
 */
async function draw(given: Partial<CommissionMemberAssignmentProps>) {
  const calls = { onSplitTypeChange: vi.fn(), onMemberClick: vi.fn(), onMemberValueChange: vi.fn() };
  // A function, so that each draw passes a newly made onSplitTypeChange, as a caller with an
  // inline handler would.
  const panel = () => (
    <CommissionMemberAssignment
      currency="myr"
      workType="sales"
      members={[
        { userId: "mei", userFirstName: "Mei", userLastName: "Wong", businessId: "salon", userEmail: "" },
      ]}
      commissionData={{ membersSplitRatio: { mei: 0 }, membersComms: { mei: 12.5 } }}
      onWorkTypeChange={() => {}}
      {...calls}
      onSplitTypeChange={(splitType) => calls.onSplitTypeChange(splitType)}
      {...given}
    />
  );
  const screen = await render(panel(), { wrapper: GalleryStage });
  return { ...screen, ...calls, drawAgain: () => screen.rerender(panel()) };
}

// "amount" and "percentage" are read as "exact". That is why version 1 with "amount" asks for
// "equal", while version 2 with "percentage" already fits. Without a version there is nothing to
// suit.
test.each([
  [2, "equal", [["exact"]]],
  [1, "amount", [["equal"]]],
  [2, "percentage", []],
  [undefined, "exact", []],
] as const)(
  "version %s with the split %s asks for %j, and never again",
  async (version, commissionSplitType, asked) => {
    const { onSplitTypeChange, drawAgain } = await draw({
      commissionPattern: { version },
      commissionSplitType,
    });
    // The props still hold the old split, as with a caller that did not follow the request.
    await drawAgain();
    expect(onSplitTypeChange.mock.calls).toEqual(asked);
  },
);

test("a press on a row counts once, and typing an amount is no press", async () => {
  const equal = await draw({ commissionSplitType: "equal" });
  // Mei's ratio is 0, which counts as left out in an equal split.
  await expect.element(equal.getByRole("checkbox")).not.toBeChecked();
  // The checkbox sits inside a row that can be pressed too, and both lead to onMemberClick, so one
  // press could be counted twice.
  await equal.getByRole("checkbox").click({ force: true });
  expect(equal.onMemberClick.mock.calls).toEqual([["mei"]]);
  await equal.unmount();

  const exact = await draw({ commissionSplitType: "exact" });
  // The field also lies inside a row that can be pressed, and a click into it must not take the
  // member off.
  await exact.getByRole("textbox").click();
  await exact.getByRole("textbox").fill("7.5");
  expect(exact.onMemberValueChange).toHaveBeenLastCalledWith("mei", 7.5);
  expect(exact.onMemberClick).not.toHaveBeenCalled();
});

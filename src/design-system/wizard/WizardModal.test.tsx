/*
 * Drives the wizard in a real browser, once with the phone's tabs and once with the wide list. The
 * steps print their id, so the text on screen tells where the wizard stands, and mocks record
 * which callbacks ran and with which step number.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { WizardModal, type WizardModalProps } from "./WizardModal.tsx";

const STEPS = ["Address", "Team", "Hours"].map((name) => ({ id: name.toLowerCase(), name }));
const button = (name: string) => page.getByRole("button", { name });
/**
 * `query()` looks once without waiting, so wait for the step's text before calling this.
 */
const footer = () =>
  ["Cancel", "Previous", "Next", "Finish"].filter((name) => button(name).query() !== null).join();

const wizard = (props: Partial<WizardModalProps>) => (
  <WizardModal
    isOpen
    setOpen={vi.fn()}
    header="New branch"
    steps={STEPS}
    renderStep={(id) => `At ${id}`}
    {...props}
  />
);

test.each([true, false])(
  "a wizard moves on when the caller agrees, and back, and to any step (phone: %s)",
  async (isMobile) => {
    const onNextClicked = vi.fn<NonNullable<WizardModalProps["onNextClicked"]>>(() => undefined);
    const onPreviousClicked = vi.fn();
    const onFinishClicked = vi.fn();
    const props = { isMobile, onNextClicked, onPreviousClicked, onFinishClicked };
    const { rerender } = await render(wizard(props), { wrapper: GalleryStage });
    await expect.element(page.getByText("At address")).toBeVisible();
    expect(footer()).toBe("Cancel,Next");

    // Refuses the first press only; later calls fall back to `undefined`, which lets the wizard
    // on.
    onNextClicked.mockResolvedValueOnce({ proceed: false });
    await button("Next").click();
    // Waits for the check to end, since "At address" would be on screen during it in either case.
    await expect.element(button("Next")).not.toHaveAttribute("aria-disabled", "true");
    await expect.element(page.getByText("At address")).toBeVisible();
    await button("Next").click();
    await expect.element(page.getByText("At team")).toBeVisible();
    expect(footer()).toBe("Cancel,Previous,Next");
    await button("Previous").click();
    await expect.element(page.getByText("At address")).toBeVisible();

    await button("Hours").click();
    await expect.element(page.getByText("At hours")).toBeVisible();
    expect(footer()).toBe("Cancel,Previous,Finish");
    await button("Finish").click();
    // Next asked twice at step 1, refused and then allowed; Previous was told step 2. The jump to
    // Hours called neither.
    expect([onNextClicked.mock.calls, onPreviousClicked.mock.calls]).toEqual([[[1], [1]], [[2]]]);
    expect(onFinishClicked).toHaveBeenCalledOnce();

    await rerender(wizard({ ...props, currentStepNumber: 2 }));
    await expect.element(page.getByText("At team")).toBeVisible();
  },
);

test("the list of steps waits while a step is checked", async () => {
  const check = Promise.withResolvers<undefined>();
  await render(wizard({ onNextClicked: () => check.promise }), { wrapper: GalleryStage });
  await button("Next").click();
  // Ignored while the check is pending. Had it counted, the wizard would go to step 3 and "At
  // team" would not appear.
  await button("Hours").click();
  check.resolve(undefined);
  await expect.element(page.getByText("At team")).toBeVisible();
});

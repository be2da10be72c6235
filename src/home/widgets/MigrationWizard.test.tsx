/*
 * Checks that going back to an earlier step of the wizard and on again starts no move.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../../design-system/gallery/GalleryStage.tsx";
import { MigrationWizard } from "./MigrationWizard.tsx";

/**
 * Vitest lifts vi.mock above the other code, so these two must be hoisted to exist by then.
 */
const { runStep, finish } = vi.hoisted(() => ({ runStep: vi.fn(), finish: vi.fn() }));
// openStep equals the number of entries in MIGRATION_WIZARD_STEPS.
vi.mock("./useMigration.ts", () => ({ useMigration: () => ({ openStep: 7, runStep, finish }) }));

const button = (name: string) => page.getByRole("button", { name });

test("whoever reads an earlier step again at the end clears nothing away with Next", async () => {
  await page.viewport(1000, 800);
  const business = { businessId: "salon", name: "Salon", currency: "myr" };
  await render(<MigrationWizard business={business} isOpen setOpen={vi.fn()} />, { wrapper: GalleryStage });
  await button("Commission").click();
  await button("Next").click();
  // Next has only led on from Commission; it takes Finish to call finish.
  expect(runStep).not.toHaveBeenCalled();
  expect(finish).not.toHaveBeenCalled();
  await button("Finish").click();
  expect(finish).toHaveBeenCalledOnce();
});

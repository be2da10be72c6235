/*
 * Runs useManualTemplates in a rendered business and follows what it offers as templates are
 * added, renamed and deleted. The first test changes the signed-in member halfway to check that a
 * refused deletion leaves the list alone. The second fills a template for a payment of a branch
 * other than the picked one.
 */
import { beforeEach, expect, test } from "vitest";
import { readInBusiness } from "../../testing/readInBusiness.tsx";
import { clearDevice, SALON, signIn } from "../../testing/sessionTestTools.tsx";
import { useManualTemplates } from "./useManualTemplates.ts";

// Each test starts without what an earlier one left on the device.
beforeEach(clearDevice);

test("a branch's templates are offered by their type, and changed by whoever runs the branch", async () => {
  await signIn("weiling");
  const page = await readInBusiness(() => useManualTemplates({ type: "customer" }), { businessId: SALON });
  await page.pickBranch("bangsar");
  await expect.poll(() => page.current.optionStatus).toBe("finished");
  // A function and not a value, so that every poll reads the options of the latest render.
  const labels = () => page.current.manualTemplateOptions.map(({ label }) => label);
  // Kept to compare whole lists later: new entries must come last and the old order must hold.
  const before = labels();
  expect(before).toContain("We miss you");
  expect(before).not.toContain("Thank you");

  const content = "<p>Selamat Hari Raya, {{customer_name}} and family!</p>";
  const template = { templateType: "CUSTOMER", templateName: "Raya", content } as const;
  const saved = await page.current.updateTemplateSettings(template);
  await expect.poll(labels).toEqual([...before, "Raya"]);
  // The description is cut at 36 characters: "Selamat Hari Raya, " takes 19 and
  // "{{customer_name}}" the other 17, so " and family!" falls away.
  expect(page.current.manualTemplateOptions.at(-1)?.description).toBe("Selamat Hari Raya, {{customer_name}}");
  // The spread carries the templateId from the answer, which makes this a rename and not a second
  // template.
  await page.current.updateTemplateSettings({ ...saved, templateName: "Hari Raya" });
  await expect.poll(labels).toEqual([...before, "Hari Raya"]);

  await clearDevice();
  await signIn("hafiz");
  // The same page stays open under the new member. The call has to reject, and the template must
  // still be listed afterwards.
  await expect(page.current.deleteManualTemplate([saved.templateId])).rejects.toThrow();
  expect(labels()).toContain("Hari Raya");
  await clearDevice();
  await signIn("weiling");
  await page.current.deleteManualTemplate([saved.templateId]);
  await expect.poll(labels).toEqual(before);
});

test("a message about another branch's booking or payment leads the customer there", async () => {
  await signIn("weiling");
  const gurney = {
    branchId: "gurney",
    name: "Gurney",
    contacts: { address: { address1: "170 Persiaran Gurney" } },
  };
  const page = await readInBusiness(() => useManualTemplates({ type: "booking" }), {
    businessId: SALON,
    branches: [gurney],
  });
  await page.pickBranch("bangsar");
  await expect.poll(() => page.current.optionStatus).toBe("finished");
  const templateId =
    page.current.manualTemplateOptions.find(({ label }) => label === "How to find us")?.value ?? "";
  // The payment names "gurney" while "bangsar" is picked, so the address in the text shows which
  // of the two branches was used.
  const payment = { paymentId: "", branchId: "gurney" };
  expect(page.current.processTemplate({ templateId, payment })).toContain("We are at 170 Persiaran Gurney");
});

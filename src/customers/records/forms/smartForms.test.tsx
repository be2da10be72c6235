/*
 * Tests the form helpers by themselves, and then the whole way from an uploaded document to a
 * customer's stored response. The hooks share one page, so the template saved by the first step
 * supplies the ids for the response.
 */
import { beforeEach, expect, test } from "vitest";
import { readInBusiness } from "../../../testing/readInBusiness.tsx";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { isTemplateConfigured, readTemplateVersion } from "./smartFormTemplates.ts";
import { toSmartFormFieldValues, useSaveSmartFormResponse } from "./useSaveSmartFormResponse.ts";
import { useSmartFormTemplate, useUploadSmartFormTemplate } from "./useSmartFormTemplate.ts";

beforeEach(async () => {
  await clearDevice();
  await signIn("aisyah");
});

// A version of 0 counts as none, so the second row reads 12 from "#v12", while in the first row 3
// wins over "#v2".
test.each([
  [readTemplateVersion({ version: 3, templateVersionId: "a#v2" }), 3],
  [readTemplateVersion({ version: 0, templateVersionId: "a#v12" }), 12],
  [readTemplateVersion({ templateVersionId: "a" }), undefined],
  [isTemplateConfigured({ name: "Consent" }), false],
  [isTemplateConfigured({ s3Key: "consent.pdf" }), true],
])("a reference names %s", (read, expected) => {
  expect(read).toBe(expected);
});

test("a document becomes a form, and what is filled in becomes the customer's one response", async () => {
  const page = await readInBusiness(
    () => ({
      upload: useUploadSmartFormTemplate(SALON),
      template: useSmartFormTemplate(SALON, "consent", 1),
      response: useSaveSmartFormResponse(SALON, "c1", "a1"),
    }),
    { businessId: SALON, userId: "aisyah" },
  );
  await expect.poll(() => page.current.template.data).toMatchObject({ name: "Treatment consent" });
  const document = await fetch(page.current.template.data?.url ?? "");
  expect(document.headers.get("Content-Type")).toBe("application/pdf");

  // The ending is in capitals to show that the template's name loses it either way, while filename
  // keeps it.
  const file = new File(["%PDF"], "House Rules.PDF", { type: "application/pdf" });
  const saved = await page.current.upload.mutateAsync({ file, fieldDefinitions: [] });
  expect(saved).toMatchObject({ name: "House Rules", filename: "House Rules.PDF", version: 1 });
  expect(saved.templateId).toHaveLength(10);

  const text = { fieldId: "f1", type: "text" as const, content: "Ann" };
  // The second field is empty and must be missing from the response below, since arrays have to
  // match in length.
  const fieldValues = toSmartFormFieldValues([text, { ...text, fieldId: "f2", content: "" }], "aisyah");
  const filled = { templateId: saved.templateId, templateS3Key: saved.s3Key ?? "", fieldDefinitions: [] };
  // Saved twice under the same customer and attribute, so both go to the response "c1-a1". What is
  // sent as "completed" comes back as "submitted".
  for (const status of ["draft", "completed"] as const) {
    await page.current.response.mutateAsync({ ...filled, fieldValues, status });
  }
  await expect
    .poll(() => page.current.response.data)
    .toMatchObject({
      responseId: "c1-a1",
      status: "submitted",
      fieldValues: [{ fieldId: "f1", value: "Ann", filledBy: "aisyah" }],
      url: saved.s3Key,
    });
});

/*
 * Checks the pure text functions behind the message pages, without a browser page: which texts the
 * WhatsApp schema accepts, how values get into the approved templates, and where placeholders end
 * up in edited markup. Most cases are tables of input and expected output, so a new rule usually
 * means a new row.
 */
import { expect, test } from "vitest";
import { WHATSAPP_TEMPLATE_KIND } from "../../../../contracts/whatsappTemplates.ts";
import { renderTemplateContent } from "../../../appointments/records/renderTemplateContent.ts";
import { appendPlaceholder, joinPlaceholders } from "./messageTemplateForm.ts";
import { fillApprovedTemplate, whatsappSettingsSchema } from "./whatsappTexts.ts";

// The third row mixes ordinary, no-break and ideographic spaces: five in a row, which `\s` counts
// alike.
test.each([
  ["", true],
  ["four    blanks", true],
  ["five     blanks", false],
  ["of \u00a0\u3000  any kind", false],
  ["a\ttab", false],
  ["two\nlines", false],
])("%j passes as a note and as a location: %s", (text, passes) => {
  // `branch_link` is required by the schema, so the first object gives an empty one; the notes are
  // optional and can be left out of the second.
  for (const typed of [{ branch_link: "", rmdr_custom_msg: text }, { branch_link: text }])
    expect(whatsappSettingsSchema.safeParse(typed).success).toBe(passes);
});

test.each(["en", "zh-CN"])("every template in %s takes its values in their order", (language) => {
  const values = {
    business: "[B]",
    date: "[D]",
    time: "[T]",
    service: "[S]",
    location: "[L]",
    note: "[N]",
    contact: "[C]",
  };
  // Each value is one bracketed letter, so the letters found after "[" spell the order in which
  // the values landed in the body.
  const orders = WHATSAPP_TEMPLATE_KIND.map((kind) =>
    fillApprovedTemplate(kind, language, values)
      .body.match(/(?<=\[)\w/g)
      ?.join(""),
  );
  // One string for each kind, in the order of `WHATSAPP_TEMPLATE_KIND`; the fourth takes only
  // date, time and business. Both languages are held to the same list.
  expect(orders).toEqual(["BDTSLNC", "BDTLNC", "BDTSLNC", "DTB", "BDTSLNC"]);
});

test("values are text in the body and in the header, and an empty one is a dash", () => {
  const { header, body } = fillApprovedTemplate("reminder", "en", {
    business: "<b>A&B",
    location: "",
    note: "*Ring* {{1}}",
  });
  expect(header).toBe("Your appointment at <b>A&B is coming！");
  expect(body).toContain("at <strong>&lt;b&gt;A&amp;B</strong> is");
  expect(body).toContain("Branch Location: -<br>");
  // The asterisks become bold because formatting is applied after the values are in. The typed
  // {{1}} stays, as the replacement passes over the text once and does not look into what it has
  // inserted.
  expect(body).toContain("Note from business: <strong>Ring</strong> {{1}}<br>");
});

test("an address typed into a template cannot give its link further attributes", () => {
  expect(renderTemplateContent('<p>https://a.example/"onclick="go()</p>', {})).toContain(
    '<a href="https://a.example/&quot;onclick=&quot;go()" target',
  );
});

test.each([
  ["", " {{booking_date}}"],
  ["<p>One</p><p>On</p>", "<p>One</p><p>On {{booking_date}}</p>"],
  ["<ul><li><p>On</p></li></ul>", "<ul><li><p>On</p></li></ul> {{booking_date}}"],
])("a placeholder goes to the end of %j", (content, expected) => {
  expect(appendPlaceholder(content, "booking_date")).toBe(expected);
});

test.each([
  ["<p><strong>On {{booking</strong>_date}}!</p>", "<p><strong>On {{booking_date}}</strong>!</p>"],
  ["{<em>{a}</em>} {{<s>b</s>}}", "{{a}}<em></em> {{b}}<s></s>"],
  ["<strong>{{a}}</strong> {{no key}} {{a</p><p>b}}", "<strong>{{a}}</strong> {{no key}} {{a</p><p>b}}"],
])("formatting leaves the placeholders of %j whole", (content, expected) => {
  // The third row stays as it is: its marks already enclose the whole placeholder, a blank is not
  // allowed in a key, and a paragraph tag is not among the marks that may be moved.
  expect(joinPlaceholders(content)).toBe(expected);
});

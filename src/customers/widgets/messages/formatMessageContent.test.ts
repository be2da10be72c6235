/*
 * Checks line breaks, italics and escaping in the markup of a message.
 */
import { expect, test } from "vitest";
import { formatMessageContent } from "./formatMessageContent.ts";

// The link keeps its underscores because they stand between letters, and a lone underscore has no
// partner to form italics with.
test.each([
  ["See you soon!\n_Cut, 3 pm_", "See you soon!<br><em>Cut, 3 pm</em>"],
  ["_over\ntwo lines_ and a lone _", "<em>over<br>two lines</em> and a lone _"],
  ['<img src="x" onerror="_a_">', "&lt;img src=&quot;x&quot; onerror=&quot;<em>a</em>&quot;&gt;"],
  ["https://maps.example/seri_melati_bangsar", "https://maps.example/seri_melati_bangsar"],
  [undefined, ""],
])("the message %j is drawn as %j", (content, markup) => {
  expect(formatMessageContent(content)).toBe(markup);
});

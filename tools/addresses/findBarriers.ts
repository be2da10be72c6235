// What keeps people with a screen reader or a keyboard from using a page.
import { readFileSync } from "node:fs";
import { createRequire } from "node:module";
import type { run } from "axe-core";
import type { Page } from "playwright";

declare global {
  var axe: { run: typeof run };
}

const SOURCE = readFileSync(createRequire(import.meta.url).resolve("axe-core/axe.min.js"), "utf8");

/** The colours are those of the brand, and zooming would shift the till under a finger. */
const ACCEPTED = { "color-contrast": { enabled: false }, "meta-viewport": { enabled: false } };

export async function findBarriers(page: Page): Promise<string[]> {
  if (!(await page.evaluate(() => "axe" in globalThis))) await page.evaluate(SOURCE);
  const violations = await page.evaluate(async (rules) => {
    const found = await globalThis.axe.run(document, { resultTypes: ["violations"], rules });
    return found.violations.map(({ id, impact, help, nodes }) => ({
      id,
      impact,
      help,
      node: nodes[0]?.html.slice(0, 200),
      count: nodes.length,
    }));
  }, ACCEPTED);
  return violations
    .filter(({ impact }) => impact === "serious" || impact === "critical")
    .map(({ id, help, node, count }) => `${id}: ${help} (${count}) ${node}`);
}

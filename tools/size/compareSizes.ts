/** kB by a page's source file, or by a folder ("src/auth/") for all pages in it; the longest name counts. */
export type SizeBudgets = Record<string, number>;

interface SizeReport {
  lines: string[];
  faults: string[];
  /** The budgets as small as the pages are now; none grows. */
  tightened: SizeBudgets;
}

export function compareSizes(sizes: Map<string, number>, budgets: SizeBudgets): SizeReport {
  const largest = new Map<string, number>();
  const report: SizeReport = { lines: [], faults: [], tightened: { ...budgets } };
  for (const [page, size] of sizes) {
    const name = findBudget(page, budgets);
    if (name === undefined) continue;
    const limit = budgets[name] ?? 0;
    const line = `${page}: ${size.toFixed(1)} kB of ${limit}`;
    (size > limit ? report.faults : report.lines).push(line);
    largest.set(name, Math.max(size, largest.get(name) ?? 0));
  }
  for (const [name, limit] of Object.entries(budgets)) {
    const size = largest.get(name);
    if (size !== undefined) report.tightened[name] = Math.min(limit, Math.ceil(size));
    else if (!name.endsWith("/")) report.faults.push(`${name} is not among the built files`);
  }
  return report;
}

function findBudget(page: string, budgets: SizeBudgets): string | undefined {
  const names = Object.keys(budgets).filter(
    (name) => name === page || (name.endsWith("/") && page.startsWith(name)),
  );
  return names.sort((a, b) => b.length - a.length)[0];
}

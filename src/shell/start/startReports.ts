import { startErrorReporting } from "../../core/logging/errorReporting.ts";
import { logger } from "../../core/logging/logger.ts";
import { loadBuildVersion } from "../../core/updates/loadBuildVersion.ts";
import { sleep } from "../../core/values/sleep.ts";
import { filterBreadcrumb, filterErrorEvent } from "./filterReports.ts";
import { firstPageShown } from "./firstPage.tsx";

/** A start that gets no further than this has something to report. */
const LONGEST_WAIT = 10_000; // milliseconds

/** What is reported before the first page waits for the client, which the page does not wait for. */
export async function startReports(): Promise<void> {
  window.__errorReporter = logger;
  await Promise.race([firstPageShown, sleep(LONGEST_WAIT)]);
  const { semver, commit, branch, buildDate, timestamp, nodeVersion } = await loadBuildVersion();
  for (const [name, value] of Object.entries({ version: semver, commit, branch })) logger.setTag(name, value);
  logger.setContext("version", { semver, commit, branch, buildDate, buildTimestamp: timestamp, nodeVersion });
  await startErrorReporting({
    release: `${semver}-${commit}`,
    beforeSend: filterErrorEvent,
    beforeBreadcrumb: filterBreadcrumb,
  });
}

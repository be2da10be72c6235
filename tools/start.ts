// `npm start`: builds the dashboard where needed and serves it with the local platform behind it.
import { parseArgs } from "node:util";
import { PLATFORM_FILE } from "../platform/PLATFORM_FILE.ts";
import { buildDashboard } from "./buildDashboard.ts";
import { describeDashboard } from "./describeDashboard.ts";
import { serveDashboard } from "./serveDashboard.ts";
import { setOldRecordsAside } from "./setOldRecordsAside.ts";
import { deleteRecords, shareRecords } from "./shareRecords.ts";

const { port, fresh } = readOptions();

const options = { builtFiles: build(), port, file: PLATFORM_FILE, unreadNews: 2, beforePlatform };
const dashboard = await serveDashboard(options).catch((failure: unknown) => {
  if (failure instanceof Error && "code" in failure && failure.code === "EADDRINUSE") {
    stop(`Port ${port} is taken; choose another one with "npm start -- --port ${port + 1}".`);
  }
  throw failure;
});
console.log(describeDashboard(dashboard.address));

for (const signal of ["SIGINT", "SIGTERM"]) {
  process.once(signal, () => void dashboard.close().then(() => process.exit()));
}

function build(): string {
  try {
    return buildDashboard();
  } catch (failure) {
    console.error(failure instanceof Error ? failure.message : failure);
    return stop("The dashboard could not be built; the lines above say where it went wrong.");
  }
}

function beforePlatform(): void {
  if (fresh && !deleteRecords(PLATFORM_FILE)) {
    stop(
      'Another "npm start" or "npm run dev" works on the records that --fresh would delete; stop that first.',
    );
  }
  setOldRecordsAside(PLATFORM_FILE);
  shareRecords(PLATFORM_FILE);
}

function readOptions(): { port: number; fresh: boolean } {
  try {
    const { values } = parseArgs({
      options: { port: { type: "string", default: "4400" }, fresh: { type: "boolean", default: false } },
    });
    const port = Number(values.port);
    if (!Number.isInteger(port) || port < 1 || port > 65_535) throw new Error(`"${values.port}" is no port.`);
    return { port, fresh: values.fresh };
  } catch (failure) {
    const reason = failure instanceof Error ? failure.message : failure;
    return stop(`${reason}\nUsage: npm start -- [--port 4400] [--fresh]`);
  }
}

function stop(reason: string): never {
  console.error(reason);
  process.exit(1);
}

// The built dashboard and the local platform behind it, on one port.
import { once } from "node:events";
import { rmSync } from "node:fs";
import { createServer, type IncomingMessage, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import { fileURLToPath } from "node:url";
import { createPlatform, type PlatformOptions } from "../platform/createPlatform.ts";
import { serveRequest } from "../platform/http/serveRequest.ts";
import type { Platform } from "../platform/Platform.ts";
import { serveFile } from "./serveFile.ts";

const BUILT_FILES = fileURLToPath(new URL("../dist", import.meta.url));

export interface DashboardOptions extends PlatformOptions {
  /** Any free port without it. */
  port?: number;
  /** Forgets what the platform's file remembers. */
  fresh?: boolean;
}

export interface ServedDashboard {
  address: string;
  platform: Platform;
  close(): Promise<void>;
}

export async function serveDashboard(options: DashboardOptions = {}): Promise<ServedDashboard> {
  const server = createServer();
  server.listen(options.port ?? 0, "localhost");
  await once(server, "listening");

  // Not before the port is ours: whoever has it may be at work on the same records.
  if (options.fresh) forgetRecords(options.file);
  const platform = createPlatform(options);
  server.on("request", (incoming, outgoing) => {
    answer(platform, incoming, outgoing).catch((failure: unknown) => {
      console.error(`${incoming.method} ${incoming.url} failed:`, failure);
      if (outgoing.headersSent) outgoing.destroy();
      else outgoing.writeHead(500).end();
    });
  });

  return {
    address: `http://localhost:${(server.address() as AddressInfo).port}`,
    platform,
    async close() {
      const closed = once(server, "close");
      server.close();
      server.closeAllConnections();
      await closed;
      platform.close();
    },
  };
}

async function answer(platform: Platform, incoming: IncomingMessage, outgoing: ServerResponse) {
  if (!(await serveRequest(platform, incoming, outgoing))) await serveFile(BUILT_FILES, incoming, outgoing);
}

function forgetRecords(file: string | undefined): void {
  if (file === undefined) return;
  for (const part of [file, `${file}-wal`, `${file}-shm`]) rmSync(part, { force: true });
}

// The built dashboard and the local platform behind it, on one port.
import { once } from "node:events";
import { createServer, type IncomingMessage, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import { createPlatform, type PlatformOptions } from "../platform/createPlatform.ts";
import { serveRequest } from "../platform/http/serveRequest.ts";
import type { Platform } from "../platform/Platform.ts";
import { serveFile } from "./serveFile.ts";

interface DashboardOptions extends PlatformOptions {
  /** The folder that `buildDashboard` returned. */
  builtFiles: string;
  /** Any free port without it. */
  port?: number;
  /** The Content-Security-Policy of the pages; none without it. */
  policy?: string;
  /** Called once the port is ours: a start that fails leaves the records as they are. */
  beforePlatform?(): void;
}

export interface ServedDashboard {
  address: string;
  platform: Platform;
  close(): Promise<void>;
}

export async function serveDashboard(options: DashboardOptions): Promise<ServedDashboard> {
  const server = createServer();
  server.listen(options.port ?? 0, "localhost");
  await once(server, "listening");

  options.beforePlatform?.();
  const platform = createPlatform(options);
  server.on("request", (incoming, outgoing) => {
    answer(platform, options, incoming, outgoing).catch((failure: unknown) => {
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

async function answer(
  platform: Platform,
  { builtFiles, policy }: DashboardOptions,
  incoming: IncomingMessage,
  outgoing: ServerResponse,
) {
  if (await serveRequest(platform, incoming, outgoing)) return;
  if (policy !== undefined) outgoing.setHeader("Content-Security-Policy", policy);
  await serveFile(builtFiles, incoming, outgoing);
}

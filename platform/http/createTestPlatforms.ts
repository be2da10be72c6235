// Files of component tests run side by side and in any order. So that none meets what another has changed, each
// begins with a platform of its own and an empty device.
import type { EventEmitter } from "node:events";
import { copyFileSync, mkdtempSync, rmSync } from "node:fs";
import type { IncomingMessage, ServerResponse } from "node:http";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { createPlatform, type PlatformOptions } from "../createPlatform.ts";
import type { Platform } from "../Platform.ts";

export interface Platforms {
  /** The platform that answers this request. */
  find(incoming: IncomingMessage): Platform;
  close(): void;
}

/** Names the test runner's session: a browser of its own, which runs one file after the other. */
const PAGE_OF_A_FILE = /^\/\?sessionId=([\w-]+)&iframeId=/;

/** The clock of each platform starts at the moment that `options.now` gives, and runs on from there. */
export function createTestPlatforms(server: EventEmitter | null, options: PlatformOptions): Platforms {
  const folder = mkdtempSync(join(tmpdir(), "test-platforms-"));
  // A copy of these records is there sooner than new ones.
  const untouched = join(folder, "untouched");
  createPlatform({ ...options, file: untouched }).close();
  const bySession = new Map<string, Platform>();

  function renew(session: string): Platform {
    const start = Date.now();
    const first = options.now?.() ?? start / 1000;
    const now = () => Math.floor(first + (Date.now() - start) / 1000);
    bySession.get(session)?.close();
    const file = join(folder, `records-${session}`);
    copyFileSync(untouched, file);
    const platform = createPlatform({ ...options, file, now });
    bySession.set(session, platform);
    return platform;
  }

  // The test runner answers for its pages before any middleware of ours hears of them.
  server?.prependListener("request", ({ url }: IncomingMessage, outgoing: ServerResponse) => {
    const session = url?.match(PAGE_OF_A_FILE)?.[1];
    if (session === undefined) return;
    renew(session);
    outgoing.setHeader("Set-Cookie", `test-session=${session}; Path=/; HttpOnly`);
    outgoing.setHeader("Clear-Site-Data", '"storage"');
  });

  return {
    find({ headers }) {
      const session = headers.cookie?.match(/\btest-session=([\w-]+)/)?.[1] ?? "";
      return bySession.get(session) ?? renew(session);
    },
    close() {
      for (const platform of bySession.values()) platform.close();
      rmSync(folder, { recursive: true, force: true });
    },
  };
}

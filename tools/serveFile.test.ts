/*
 * Puts serveFile behind a real HTTP server and checks status, headers and body as a client gets
 * them. The files lie in a temporary folder that is filled, and the server is listening, before
 * any test runs. Each test sends its requests through ask, and both server and folder go away
 * after the last one.
 */
import { once } from "node:events";
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { createServer, get, type IncomingMessage } from "node:http";
import type { AddressInfo } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { text } from "node:stream/consumers";
import { brotliDecompressSync } from "node:zlib";
import { afterAll, expect, test } from "vitest";
import { serveFile } from "./serveFile.ts";

const home = mkdtempSync(join(tmpdir(), "served-files-"));
const folder = join(home, "dist");
mkdirSync(join(folder, "assets"), { recursive: true });
writeFileSync(join(folder, "index.html"), "the page");
writeFileSync(join(folder, "version.json"), "{}");
writeFileSync(join(folder, "assets", "main-x1.js"), "the program");
// These two lie beside the served folder. Without an ending, a path that is not found would get
// index.html, so /../secret shows that leaving the folder is refused before that happens.
writeFileSync(join(home, "secret"), "not yours");
writeFileSync(join(home, "secret.txt"), "not yours");

const server = createServer((incoming, outgoing) => void serveFile(folder, incoming, outgoing));
server.listen(0, "localhost");
await once(server, "listening");
afterAll(() => {
  server.close();
  rmSync(home, { recursive: true });
});

// fetch would tidy the address before it is sent.
async function ask(path: string, headers = {}): Promise<IncomingMessage> {
  // Listening on port 0 lets the system choose, so the port is read from the server.
  const { port } = server.address() as AddressInfo;
  const [answer] = await once(get({ port, path, headers }), "response");
  return answer;
}

// The last address holds a broken escape, on which decodeURIComponent throws.
test.each([
  ["/", 200, "the page"],
  ["/customers/details/a%7Cb?tab=notes", 200, "the page"],
  ["/assets/main-x1.js", 200, "the program"],
  ["/assets/main-x0.js", 404, "Not found"],
  ["/../secret", 404, "Not found"],
  ["/..%2fsecret.txt", 404, "Not found"],
  ["/%2e%2e/secret.txt", 404, "Not found"],
  ["/%E0%A4%A", 404, "Not found"],
])("%s answers %i", async (path, status, body) => {
  const answer = await ask(path);
  expect([answer.statusCode, await text(answer)]).toEqual([status, body]);
});

test("only files with a hash in their name are kept for good, and the rest is not sent twice", async () => {
  // Brotli is expected although gzip is named first.
  const kept = await ask("/assets/main-x1.js", { "accept-encoding": "gzip, br" });
  expect(kept.headers).toMatchObject({
    "cache-control": expect.stringContaining("immutable"),
    "content-type": "text/javascript; charset=utf-8",
    "content-encoding": "br",
  });
  expect(brotliDecompressSync(Buffer.concat(await kept.toArray())).toString()).toBe("the program");

  for (const path of ["/", "/version.json"]) {
    const first = await ask(path);
    expect(first.headers["cache-control"]).toBe("no-cache");
    // Sending the tag back unchanged is what a browser does with a copy it has kept.
    expect((await ask(path, { "if-none-match": first.headers.etag })).statusCode).toBe(304);
  }
});

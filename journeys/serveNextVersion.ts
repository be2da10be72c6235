// A server that stands before the dashboard's, and passes on a newer version of it once that is released.
import { once } from "node:events";
import { createServer, type IncomingMessage, request, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";

export async function serveNextVersion(dashboard: string) {
  const { timestamp } = (await (await fetch(`${dashboard}/version.json`)).json()) as { timestamp: number };
  /** The same program under other names, and a moment younger. */
  const toNextVersion = (text: string) =>
    text
      .replaceAll("assets/", "assets/next/")
      .replaceAll(String(timestamp), String(timestamp + 1))
      .replaceAll(`0x${timestamp.toString(16)}`, String(timestamp + 1));

  let isReleased = false;
  const server = createServer((incoming, outgoing) => {
    // A page that closes cuts off what it was asking for.
    passOn(dashboard, isReleased ? toNextVersion : undefined, incoming, outgoing).catch(() =>
      outgoing.destroy(),
    );
  });
  server.listen(0, "localhost");
  await once(server, "listening");
  return {
    address: `http://localhost:${(server.address() as AddressInfo).port}`,
    release() {
      isReleased = true;
    },
    close() {
      server.closeAllConnections();
      server.close();
    },
  };
}

async function passOn(
  dashboard: string,
  toNextVersion: ((text: string) => string) | undefined,
  incoming: IncomingMessage,
  outgoing: ServerResponse,
): Promise<void> {
  const { url = "", method, headers } = incoming;
  const passedOn = request(dashboard + url.replace("/assets/next/", "/assets/"), {
    method,
    headers: { ...headers, "accept-encoding": "identity" },
  });
  incoming.pipe(passedOn);
  const response: IncomingMessage = (await once(passedOn, "response"))[0];
  const type = response.headers["content-type"] ?? "";
  const body = Buffer.concat(await response.toArray());
  // The files of the version before are gone from the server.
  const isGone = toNextVersion && /^\/assets\/(?!next\/)/.test(url);
  const isProgram = /javascript|html/.test(type) || /^\/(version|built-files)\.json/.test(url);
  outgoing.writeHead(isGone ? 404 : (response.statusCode ?? 500), { "Content-Type": type });
  outgoing.end(toNextVersion && isProgram ? toNextVersion(body.toString()) : body);
}

// A server that stands before the dashboard's, and passes on a newer version of it once that is released.
import { once } from "node:events";
import { createServer, type IncomingMessage, request, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";

export async function serveNextVersion(dashboard: string) {
  const { timestamp } = (await (await fetch(`${dashboard}/version.json`)).json()) as { timestamp: number };
  let released = 0;
  const server = createServer((incoming, outgoing) => {
    // A page that closes cuts off what it was asking for.
    passOn(dashboard, { timestamp, released }, incoming, outgoing).catch(() => outgoing.destroy());
  });
  server.listen(0, "localhost");
  await once(server, "listening");
  return {
    address: `http://localhost:${(server.address() as AddressInfo).port}`,
    /** Each time another version. */
    release() {
      released += 1;
    },
    close() {
      server.closeAllConnections();
      server.close();
    },
  };
}

interface Served {
  timestamp: number;
  /** How many versions have come since the dashboard's own. */
  released: number;
}

/** The same program under other names, and a moment younger. */
const toServedVersion = (text: string, { timestamp, released }: Served) =>
  text
    .replaceAll("assets/", nameFolder(released))
    .replaceAll(String(timestamp), String(timestamp + released))
    .replaceAll(`0x${timestamp.toString(16)}`, String(timestamp + released));

const nameFolder = (released: number) => `assets/${"next/".repeat(released)}`;

async function passOn(
  dashboard: string,
  served: Served,
  incoming: IncomingMessage,
  outgoing: ServerResponse,
): Promise<void> {
  const { url = "", method, headers } = incoming;
  const passedOn = request(dashboard + url.replace(/(?<=^\/assets\/)(next\/)+/, ""), {
    method,
    headers: { ...headers, "accept-encoding": "identity" },
  });
  incoming.pipe(passedOn);
  const response: IncomingMessage = (await once(passedOn, "response"))[0];
  const type = response.headers["content-type"] ?? "";
  const body = Buffer.concat(await response.toArray());
  // The files of the versions before are gone from the server.
  const isGone = url.startsWith("/assets/") && !url.startsWith(`/${nameFolder(served.released)}`);
  const isProgram = /javascript|html/.test(type) || /^\/(version|built-files)\.json/.test(url);
  outgoing.writeHead(isGone ? 404 : (response.statusCode ?? 500), { "Content-Type": type });
  outgoing.end(isProgram ? toServedVersion(body.toString(), served) : body);
}

// Lets a Node.js server hand its requests to the platform.
import type { IncomingMessage, ServerResponse } from "node:http";
import { Readable } from "node:stream";
import { CONNECTION_LOST } from "../faults.ts";
import type { Platform } from "../Platform.ts";

/** Answers with the platform's response; false leaves the request to the server. */
export async function serveRequest(
  platform: Platform,
  incoming: IncomingMessage,
  outgoing: ServerResponse,
): Promise<boolean> {
  const response = await platform.handle(toRequest(incoming));
  if (response === undefined) return false;
  if (response === CONNECTION_LOST) {
    incoming.socket.destroy();
    return true;
  }
  // In place of what the server around says about its own files.
  outgoing.setHeader("Cache-Control", "no-store");
  outgoing.writeHead(response.status, Object.fromEntries(response.headers));
  if (response.body === null) {
    outgoing.end();
    return true;
  }
  try {
    for await (const chunk of response.body) outgoing.write(chunk);
    outgoing.end();
  } catch {
    // What was written so far goes out first: a browser that has got nothing would send the call again.
    outgoing.write("", () => incoming.socket.destroy());
  }
  return true;
}

function toRequest(incoming: IncomingMessage): Request {
  const method = incoming.method ?? "GET";
  const headers = Object.entries(incoming.headers).flatMap(([name, value]) =>
    value === undefined || name.startsWith(":") ? [] : [[name, String(value)] as [string, string]],
  );
  const hasBody = method !== "GET" && method !== "HEAD";
  return new Request(`http://${incoming.headers.host ?? "localhost"}${incoming.url ?? "/"}`, {
    method,
    headers,
    ...(hasBody ? { body: Readable.toWeb(incoming) as ReadableStream, duplex: "half" } : {}),
  } as RequestInit);
}

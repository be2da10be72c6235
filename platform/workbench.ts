// What a person or a test can ask of the local platform itself: the outbox and the fault switch.
import { readFault } from "./faults.ts";
import { answerSession } from "./identity/answerSession.ts";
import type { OutboxMessage } from "./outbox.ts";
import { issueOverrideToken } from "./overrideTokens.ts";
import type { Platform } from "./Platform.ts";

export const WORKBENCH_ADDRESS = "/platform";

/**
 * GET /platform/outbox           the messages as a page; with ?to=…&format=json as records
 * GET, POST, DELETE /platform/faults   list, add one, lift all
 * POST /platform/session {email}       the local-storage entries of a page where that account is signed in
 * GET /platform/override?businessId=…   a token with which the maker's staff enter that business
 */
export async function answerWorkbench(request: Request, platform: Platform): Promise<Response> {
  const { pathname, searchParams } = new URL(request.url);
  if (pathname === `${WORKBENCH_ADDRESS}/outbox`) {
    const messages = platform.outbox.list(searchParams.get("to") ?? undefined);
    return searchParams.get("format") === "json" ? Response.json(messages) : showOutbox(messages);
  }
  if (pathname === `${WORKBENCH_ADDRESS}/faults`) {
    if (request.method === "POST") {
      const fault = readFault(await request.json());
      if (fault === undefined) return new Response("Not a fault", { status: 400 });
      platform.faults.add(fault);
    }
    if (request.method === "DELETE") platform.faults.lift();
    return Response.json(platform.faults.list());
  }
  if (pathname === `${WORKBENCH_ADDRESS}/session` && request.method === "POST") {
    return answerSession(request, platform.identity);
  }
  if (pathname === `${WORKBENCH_ADDRESS}/override`) {
    const now = platform.now();
    return new Response(issueOverrideToken(platform.store, searchParams.get("businessId") ?? "", now));
  }
  return new Response("Not found", { status: 404 });
}

function showOutbox(messages: OutboxMessage[]): Response {
  const rows = messages.map(
    ({ sentAt, to, subject, text, link }) =>
      `<article><time>${new Date(sentAt * 1000).toLocaleString()}</time> <b>${escapeHtml(to)}</b>
       <h2>${escapeHtml(subject)}</h2><p>${escapeHtml(text)}</p>
       ${link ? `<a href="${escapeHtml(link)}">Open the link</a>` : ""}</article>`,
  );
  const page = `<!doctype html><html lang="en"><meta charset="utf-8"><meta http-equiv="refresh" content="5">
    <title>Outbox</title><style>body{font:16px/1.5 sans-serif;max-width:42rem;margin:2rem auto;padding:0 1rem}
    article{border-top:1px solid #ddd;padding:1rem 0}h2{font-size:1rem;margin:.25rem 0}time{color:#777}</style>
    <h1>Outbox</h1>${rows.join("") || "<p>Nothing has been sent yet.</p>"}</html>`;
  return new Response(page, { headers: { "Content-Type": "text/html; charset=utf-8" } });
}

const escapeHtml = (text: string) => text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);

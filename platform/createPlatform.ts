// The local platform: the identity provider, the services and file storage behind the dashboard, on
// standard requests and responses, so that any server can mount it.

import { ACCOUNT_DELETE_REQUEST_PATH } from "../contracts/accountDeleteRequest.ts";
import { APP_VERSION_CONFIG_ADDRESS, type AppVersionConfig } from "../contracts/appVersionConfig.ts";
import { MINI_SITE_PREVIEW_ADDRESS } from "../contracts/miniSite.ts";
import { IDENTITY_ADDRESS, SERVICE_ADDRESS, type ServiceName } from "../contracts/serviceAddresses.ts";
import { answerDeleteRequest } from "./answerDeleteRequest.ts";
import { answerFile, FILES_ADDRESS } from "./assets.ts";
import { auditWrite } from "./audit/auditWrite.ts";
import { catchUp } from "./catchUp.ts";
import type { PlatformTools, Service } from "./defineService.ts";
import { createFaultSwitch, runWithFault } from "./faults.ts";
import { readBody } from "./http/readBody.ts";
import { createIdentityProvider, type IdentityProvider } from "./identity/createIdentityProvider.ts";
import { carryOutImports } from "./imports/carryOutImports.ts";
import { createKeyMemory } from "./keyMemory.ts";
import { answerMiniSite } from "./miniSite/answerMiniSite.ts";
import { isInvited } from "./onboarding/inviteMember.ts";
import { openBusiness } from "./onboarding/openBusiness.ts";
import { findTypedInSession } from "./onboarding/signupSessions.ts";
import { createOutbox } from "./outbox.ts";
import type { Platform } from "./Platform.ts";
import { openRecordStore } from "./RecordStore.ts";
import { Refusal } from "./Refusal.ts";
import { seedBusinesses } from "./seed/seedBusinesses.ts";
import { SERVICES } from "./services/services.ts";
import { shelfOf } from "./shelfOf.ts";
import { answerWorkbench, WORKBENCH_ADDRESS } from "./workbench.ts";

export interface PlatformOptions {
  /** Where records live; in memory without it. */
  file?: string;
  /** The platform's clock, in whole Unix seconds. */
  now?: () => number;
  /** Adds the large business that measurements run in. */
  withBusyBusiness?: boolean;
  /** How many announcements wait for the demo business. They lie over its pages until somebody closes them. */
  unreadNews?: number;
}

export function createPlatform(options: PlatformOptions = {}): Platform {
  const now = options.now ?? (() => Math.floor(Date.now() / 1000));
  const store = openRecordStore(options.file);
  const outbox = createOutbox(store, now);
  const identity: IdentityProvider = createIdentityProvider({
    store,
    outbox,
    now,
    onConfirmed(person) {
      // Whoever followed an invitation wants no business of their own, nor does whoever has one and names no business.
      if (person.attributes["custom:businessId"] !== undefined) return;
      const { email = "" } = person.attributes;
      const isExpected = shelfOf(store, "members").find((member) => isInvited(member, email, now()));
      if (isExpected && !findTypedInSession(store, email, "businessName")) return;
      identity.setAttributes(person.username, openBusiness(store, person));
    },
  });
  const faults = createFaultSwitch();
  const answerOnce = createKeyMemory(now);
  const { withBusyBusiness = false, unreadNews = 0 } = options;
  seedBusinesses({ store, identity, outbox, now, withBusyBusiness, unreadNews });
  void carryOutImports({ store, now });

  const platform: Platform = {
    now,
    store,
    identity,
    outbox,
    faults,
    close: () => store.close(),
    async handle(request) {
      const { pathname, origin } = new URL(request.url);
      if (isBelow(pathname, MINI_SITE_PREVIEW_ADDRESS)) {
        return answerSafely(request, async () => answerMiniSite(request, store));
      }
      if (isBelow(pathname, WORKBENCH_ADDRESS)) {
        return answerSafely(request, () => answerWorkbench(request, platform));
      }
      const tools: PlatformTools = { store, identity, outbox, now, origin };
      const found = findAnswer(request, pathname, tools, identity);
      if (found === undefined) return undefined;
      const answer = () => answerSafely(request, found);
      // The identity provider has one address for all its calls, and a header that names them.
      const call = request.headers.get("X-Amz-Target") ?? "";
      return runWithFault(faults.take(request.method, pathname + call), async () => {
        const key = request.headers.get("Idempotency-Key");
        if (key === null) return answer();
        const caller = await identity.identify(request.headers.get("Authorization")).catch(() => undefined);
        return answerOnce(JSON.stringify([caller?.username, request.method, pathname, key]), answer);
      });
    },
  };
  return platform;
}

const APP_VERSION_CONFIG: AppVersionConfig = { android: { currentVersion: "1.0.0" } };

function findAnswer(request: Request, pathname: string, tools: PlatformTools, identity: IdentityProvider) {
  if (isBelow(pathname, IDENTITY_ADDRESS)) return () => identity.handle(request);
  if (pathname === APP_VERSION_CONFIG_ADDRESS) return async () => Response.json(APP_VERSION_CONFIG);
  if (pathname === ACCOUNT_DELETE_REQUEST_PATH) return () => answerDeleteRequest(request, tools.outbox);
  if (isBelow(pathname, FILES_ADDRESS)) return () => answerFile(request, tools);
  const entry = Object.entries(SERVICE_ADDRESS).find(([, base]) => isBelow(pathname, base));
  if (entry === undefined) return undefined;
  const [name, base] = entry;
  const service = SERVICES[name as ServiceName];
  return () => answerService(service, request, pathname.slice(base.length), tools, identity);
}

const isBelow = (pathname: string, base: string) => pathname === base || pathname.startsWith(`${base}/`);

async function answerService(
  service: Service,
  request: Request,
  path: string,
  tools: PlatformTools,
  identity: IdentityProvider,
): Promise<Response> {
  const answer = await service.answer(
    {
      method: request.method,
      path,
      query: Object.fromEntries(new URL(request.url).searchParams),
      body: readBody(await request.text()),
    },
    tools,
    async () => {
      const caller = await identity.identify(request.headers.get("Authorization"));
      if (caller.member) catchUp(tools.store, caller.member.businessId, tools.now());
      return caller;
    },
    auditWrite,
  );
  return answer === undefined ? new Response(null, { status: 204 }) : Response.json(answer);
}

/** Answers whatever goes wrong as well. */
async function answerSafely(request: Request, answer: () => Promise<Response>): Promise<Response> {
  try {
    return await answer();
  } catch (failure) {
    if (failure instanceof Refusal) return Response.json(failure.body, { status: failure.status });
    if (failure instanceof SyntaxError || failure instanceof URIError) {
      return Response.json({ message: "The address or the body cannot be read" }, { status: 400 });
    }
    console.error(`[platform] ${request.method} ${request.url}`, failure);
    return Response.json({ message: "The local platform failed; its console says why" }, { status: 500 });
  }
}

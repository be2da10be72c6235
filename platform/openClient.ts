// Calls a service as one of the demo's people, without a server or a sign-in; for tests and tools.
import createClient from "openapi-fetch";
import type { Paths } from "../contracts/Paths.ts";
import { SERVICE_ADDRESS, type ServiceName } from "../contracts/serviceAddresses.ts";
import type { Platform } from "./Platform.ts";
import { DEMO_ACCOUNTS, type DemoRole } from "./seed/DEMO_ACCOUNTS.ts";

/** The contract that is given as the type belongs to the service that is named. */
export function openClient<Service extends object>(
  platform: Platform,
  service: ServiceName,
  role?: DemoRole,
) {
  return createClient<Paths<Service>>({
    baseUrl: `http://localhost${SERVICE_ADDRESS[service]}`,
    headers: role && { Authorization: `Bearer ${openToken(platform, findEmail(role))}` },
    async fetch(request) {
      const response = await platform.handle(request);
      if (response instanceof Response) return response;
      throw new TypeError("Failed to fetch");
    },
  });
}

const findEmail = (role: DemoRole) => DEMO_ACCOUNTS.find((account) => account.role === role)?.email ?? "";

export function openToken(platform: Pick<Platform, "identity">, email: string): string | undefined {
  const session = platform.identity.openSession(email);
  return Object.entries(session ?? {}).find(([key]) => key.endsWith(".idToken"))?.[1];
}

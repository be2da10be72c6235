// A service is its contract with a handler behind each call. This file types the handlers by the
// contract and finds the handler of a request.
import type { Method, ParameterName } from "../contracts/Paths.ts";
import type { Caller } from "./Caller.ts";
import type { IdentityProvider } from "./identity/createIdentityProvider.ts";
import type { Outbox } from "./outbox.ts";
import type { RecordStore } from "./RecordStore.ts";
import { Refusal } from "./Refusal.ts";

export interface PlatformTools {
  store: RecordStore;
  identity: IdentityProvider;
  outbox: Outbox;
  /** The platform's clock, in whole Unix seconds. */
  now(): number;
  /** The address under which the page reaches this platform, without a slash at its end. */
  origin: string;
}

type HandledCall<Path, C> = PlatformTools & {
  params: Record<ParameterName<Path>, string>;
  query: C extends { query: infer Query } ? Query : Record<string, string>;
  body: C extends { body: infer Body } ? Body : undefined;
};

type Answer<C> = C extends { answer: infer Answered } ? Answered : undefined;
type Handler<Handled, C> = (call: Handled) => Answer<C> | Promise<Answer<C>>;

/** A call that needs no signed-in person. */
interface OpenHandler<Path, C> {
  open: Handler<HandledCall<Path, C>, C>;
}

export type ServiceHandlers<Service> = {
  [Path in keyof Service]: {
    [M in keyof Service[Path]]:
      | Handler<HandledCall<Path, Service[Path][M]> & { caller: Caller }, Service[Path][M]>
      | OpenHandler<Path, Service[Path][M]>;
  };
};

// What the router sees of a handler once its contract has been checked.
type AnyCall = PlatformTools & { params: Record<string, string>; query: object; body: unknown };
type AnyHandler = ((call: AnyCall & { caller: Caller }) => unknown) | { open(call: AnyCall): unknown };

interface Route {
  method: string;
  /** As the contract writes it. */
  path: string;
  segments: string[];
  handler: AnyHandler;
}

interface ServiceRequest {
  method: string;
  /** The address below the service's base address. */
  path: string;
  query: Record<string, string>;
  body: unknown;
}

export interface ServiceWrite extends PlatformTools {
  /** Method and address, as the contract writes it. */
  name: string;
  params: Record<string, string>;
  body: unknown;
  caller: Caller;
}

export interface Service {
  /** Answers one request; finds out who is calling only where the call needs to know. */
  answer(
    request: ServiceRequest,
    tools: PlatformTools,
    identify: () => Promise<Caller>,
    /** Does the work of a call that writes for a signed-in person. */
    carryOut: (write: ServiceWrite, work: () => unknown) => unknown,
  ): Promise<unknown>;
  /** Method and address of each, as the contract writes them. */
  calls: string[];
}

export function defineService<Contract>(handlers: ServiceHandlers<Contract>): Service {
  const routes = listRoutes(handlers as Record<string, Partial<Record<Method, AnyHandler>>>);
  return {
    calls: routes.map(nameRoute),
    async answer({ method, path, query, body }, tools, identify, carryOut) {
      const segments = path.split("/").slice(1).map(decodeURIComponent);
      const route = routes.find((candidate) => candidate.method === method && matches(candidate, segments));
      if (route === undefined) throw new Refusal(404, `No such call: ${method} ${path}`);
      const call = { ...tools, params: readParameters(route, segments), query, body };
      const { handler } = route;
      if ("open" in handler) return refuseStumbling(route, () => handler.open(call));
      const write = { ...call, caller: await identify(), name: nameRoute(route) };
      const work = () => refuseStumbling(route, () => handler(write));
      return method === "GET" ? work() : carryOut(write, work);
    },
  };
}

/** Handlers are typed by the contract, and stumble over a body that does not keep to it. */
async function refuseStumbling(route: Route, work: () => unknown): Promise<unknown> {
  try {
    return await work();
  } catch (failure) {
    if (!(failure instanceof TypeError || failure instanceof RangeError)) throw failure;
    console.error(`[platform] ${nameRoute(route)}`, failure);
    throw new Refusal(400, "The body does not keep to the contract", undefined, { cause: failure });
  }
}

function listRoutes(handlers: Record<string, Partial<Record<Method, AnyHandler>>>): Route[] {
  const routes = Object.entries(handlers).flatMap(([path, methods]) =>
    Object.entries(methods).map(([method, handler]) => ({
      method: method.toUpperCase(),
      path,
      segments: path.split("/").slice(1),
      handler,
    })),
  );
  // "/b/shortcode/{shortcode}" has to be tried before "/b/{id}/{other}".
  const fixedParts = (route: Route) => route.segments.map((part) => (isParameter(part) ? "1" : "0")).join("");
  return routes.sort((one, other) => fixedParts(one).localeCompare(fixedParts(other)));
}

const nameRoute = ({ method, path }: Route) => `${method} ${path}`;

const isParameter = (segment: string) => segment.startsWith("{");

function matches(route: Route, segments: string[]): boolean {
  return (
    route.segments.length === segments.length &&
    route.segments.every((part, index) =>
      isParameter(part) ? segments[index] !== "" : part === segments[index],
    )
  );
}

function readParameters(route: Route, segments: string[]): Record<string, string> {
  const pairs = route.segments.map((part, index) => [part.slice(1, -1), segments[index] ?? ""] as const);
  return Object.fromEntries(pairs.filter((_, index) => isParameter(route.segments[index] ?? "")));
}

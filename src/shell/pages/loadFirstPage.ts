import { matchRoutes } from "react-router";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { mayBeSignedIn } from "../../core/auth/mayBeSignedIn.ts";
import { LazyAppShell } from "../frame/LazyAppShell.tsx";
import type { createAppRouter } from "./createAppRouter.tsx";
import { laterPages } from "./laterPages.ts";

/** What the router's entries tell in their `handle`. */
interface RouteFacts {
  /** Fetches the code of what stands there. */
  load?: () => Promise<unknown>;
  /** Where the address leads on. */
  to?: string;
  /** No page that the router knows so far stands there. */
  isUnknown?: boolean;
}

/** Fetches the code of all that is drawn first. Otherwise each piece would ask for the next only when it shows. */
export async function loadFirstPage(router: ReturnType<typeof createAppRouter>): Promise<void> {
  const readFacts = (matches: { route: { handle?: unknown } }[] | null): RouteFacts[] =>
    matches?.map(({ route }) => Object(route.handle)) ?? [];
  const findFacts = (address: string) => readFacts(matchRoutes(router.routes, address));

  const findWanted = () => {
    const opened = findFacts(router.state.location.pathname);
    const { to } = opened.at(-1) ?? {};
    return to === undefined ? opened : findFacts(to);
  };
  // A failure shows when the router asks for them itself.
  if (findWanted().at(-1)?.isUnknown) await laterPages.add().catch(() => {});
  const wanted = findWanted();
  const isTurnedAway = wanted.some(({ load }) => load === LazyAppShell.load) && !mayBeSignedIn();
  const shown = isTurnedAway ? findFacts(ROUTES.AUTH_SIGN_IN) : wanted;
  // What fails here is fetched again, and reported, when it is drawn.
  await Promise.all(shown.map(({ load }) => load?.().catch(() => {})));
}

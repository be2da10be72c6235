// A plain page in place of the booking site, which is another program. Anybody may open it.
import { MINI_SITE_PREVIEW_ADDRESS, type MiniprogramPreviewMessage } from "../../contracts/miniSite.ts";
import type { BookingWebsiteAppearance } from "../../contracts/records/BookingWebsiteAppearance.ts";
import type { Service } from "../../contracts/records/Service.ts";
import { WEBSITE_THEME_DEFAULTS } from "../../contracts/records/WebsiteTheme.ts";
import type { RecordStore } from "../RecordStore.ts";
import { clientSettingsOf } from "../services/integrationCalls.ts";
import { shelfOf } from "../shelfOf.ts";
import { type MiniSite, type ServiceGroup, showMiniSite } from "./showMiniSite.ts";

/**
 * Matches the whole rest of the path: "/v2/en/serimelati/branches/bangsar" gives "serimelati" and
 * "bangsar", and a further segment makes it fail.
 */
const PAGE = /^\/v2\/en\/([^/]+)\/branches\/([^/]+)$/;

/**
 * Looks up the business by its shortcode, then the branch within it, and puts what may be shown
 * into one page. A path of another form, an unknown business and an unknown branch all end in the
 * same 404.
 */
export function answerMiniSite(request: Request, store: RecordStore): Response {
  const { pathname } = new URL(request.url);
  // The prefix is cut off by its length and not compared, so the path has to begin with it
  // already. Without a match the empty list leaves both names undefined.
  const [, shortcode, branchId] = pathname.slice(MINI_SITE_PREVIEW_ADDRESS.length).match(PAGE) ?? [];
  // The path keeps its percent signs, so each segment is decoded before it is compared with a
  // record.
  const business = shortcode
    ? shelfOf(store, "businesses").find((candidate) => candidate.shortcode === decodeURIComponent(shortcode))
    : undefined;
  // Looked up under the id of the business, so that a branch is found only together with the
  // business that owns it.
  const branch =
    business && branchId && shelfOf(store, "branches").get(business.businessId, decodeURIComponent(branchId));
  if (!business || !branch) return new Response("Not found", { status: 404 });

  const { businessId, name } = business;
  // All of this object is written into the source of the page, where any visitor can read it, even
  // what is not drawn.
  const site: MiniSite = {
    name,
    stored: readShown(store, businessId),
    servicesByTag: groupByTag(
      shelfOf(store, "services")
        .list(businessId)
        .filter((service) => isOffered(service, branch.branchId)),
    ),
  };
  return new Response(drawPage(site), {
    headers: {
      "Content-Type": "text/html; charset=utf-8",
      // The looks are whatever somebody has typed: they may not fetch anything.
      "Content-Security-Policy": "default-src 'none'; script-src 'unsafe-inline'; style-src 'unsafe-inline'",
    },
  });
}

/** The settings hold secrets as well, and this page everybody can read. */
function readShown(store: RecordStore, businessId: string): MiniprogramPreviewMessage {
  // Without a stored appearance a bare record takes its place, and the defaults below fill in the
  // theme.
  const appearance: BookingWebsiteAppearance = shelfOf(store, "settings").get(businessId, "W_C_1") ?? {
    businessId,
  };
  // The settings are picked by name and never spread, so a new one stays out of the page until it
  // is added both here and below. Without stored settings all four are undefined, and JSON leaves
  // them out.
  const { msg_promotion, p_cash, p_online_deposit, p_online_full } =
    clientSettingsOf(store).get(businessId, "bookingWebsite") ?? {};
  // A null serviceDisplayConfig makes showMiniSite fall back to the services grouped by tag.
  return {
    theme: appearance.theme ?? WEBSITE_THEME_DEFAULTS,
    serviceDisplayConfig: appearance.serviceDisplayConfig ?? null,
    websiteClientSettings: { msg_promotion, p_cash, p_online_deposit, p_online_full },
  };
}

/**
 * A service that lacks a status or visibleOnline is offered, as only the explicit values hide it.
 * An empty list of branches means every branch, and so does "ALL" in the list.
 */
const isOffered = ({ status, visibleOnline, availBranches = [] }: Service, branchId: string) =>
  status !== "inactive" &&
  visibleOnline !== false &&
  (availBranches.length === 0 || availBranches.some((id) => id === branchId || id === "ALL"));

/**
 * Only the first tag counts, so a service stands in one group. Cut (Hair), Facial (Face) and
 * Colour (Hair) give Hair with Cut and Colour, then Face with Facial: a Map keeps the order in
 * which its keys first came.
 */
function groupByTag(services: Service[]): ServiceGroup[] {
  const groups = new Map<string, string[]>();
  for (const { name = "", tagsFull } of services) {
    const tag = tagsFull?.[0]?.label ?? "Services";
    groups.set(tag, [...(groups.get(tag) ?? []), name]);
  }
  return [...groups].map(([title, names]) => ({ title, services: names }));
}

/** Inside a script, "<" could end it. */
const toScript = (value: unknown) => JSON.stringify(value).replaceAll("<", "\\u003c");

/**
 * The elements are drawn empty, and showMiniSite fills them in the browser: its source text is put
 * into the script and called with the site as JSON. The script has to stay behind the elements,
 * because it looks them up as soon as it runs. The variables in the styles are the theme's tokens,
 * which it sets on the root element.
 */
const drawPage = (site: MiniSite) => `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>Booking site</title>
<style>
* { box-sizing: border-box; }
body {
  margin: 0 auto;
  max-width: 60rem;
  min-height: 100vh;
  padding: 1.5rem 1rem;
  background: var(--colorSecondary);
  color: var(--colorTextBody);
  font: var(--fontSizeBodyM) / 1.5 var(--fontFamilyBase);
}
h1, h2, h3 { margin: 0 0 0.5rem; color: var(--colorTextHeadingDefault); line-height: 1.25; }
h1 { font-size: var(--fontSizeHeadingXl); font-weight: var(--fontWeightHeadingXl); }
h2 { font-size: var(--fontSizeHeadingL); font-weight: var(--fontWeightHeadingL); }
h3 { font-size: var(--fontSizeHeadingM); font-weight: var(--fontWeightHeadingM); }
section { margin-top: 1.5rem; }
#promotion:empty { display: none; }
#promotion { padding-left: 0.75rem; border-left: 4px solid var(--colorPrimary); white-space: pre-line; }
details { padding: 0.5rem 0; border-bottom: 1px solid color-mix(in srgb, var(--colorTextBody) 20%, transparent); }
summary { color: var(--colorPrimary); cursor: pointer; }
ul { margin: 0.5rem 0; padding-left: 1.25rem; }
button {
  width: 100%;
  margin-top: 1.5rem;
  padding: 0.75rem 1rem;
  border: 0;
  border-radius: var(--borderRadiusButton);
  background: var(--colorBackgroundButtonPrimaryDefault);
  color: var(--colorTextButtonPrimaryDefault);
  font: inherit;
}
button:hover { background: var(--colorBackgroundButtonPrimaryHover); color: var(--colorTextButtonPrimaryHover); }
button:active { background: var(--colorBackgroundButtonPrimaryActive); color: var(--colorTextButtonPrimaryActive); }
small { display: block; margin-top: 1.5rem; color: var(--colorTextBodySecondary); font-size: var(--fontSizeBodyS); }
</style>
<h1></h1>
<p id="promotion"></p>
<section><h2></h2><div id="services"></div></section>
<section><h3></h3><ul id="payment"></ul></section>
<button type="button">Book now</button>
<small>This page stands in for the booking site, which is another program.</small>
<script>(${showMiniSite})(${toScript(site)});</script>
</html>`;

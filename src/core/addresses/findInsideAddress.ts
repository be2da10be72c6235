import { SETTINGS } from "../configuration/settings.ts";

/** The phone app's own links: "orvella://customers/list" names the first part of the address as its host. */
const APP_PROTOCOL = "orvella:";

/** The address within the dashboard that a link from outside means; nothing when it leads anywhere else. */
export function findInsideAddress({ protocol, host, pathname, search }: URL): string | undefined {
  const ours = [location.host, new URL(SETTINGS.publicAddress).host];
  const isAppLink = protocol === APP_PROTOCOL;
  const isWebLink = [location.protocol, "https:"].includes(protocol) && ours.includes(host);
  if (!isAppLink && !isWebLink) return undefined;
  const path = isAppLink ? host + pathname : pathname;
  // Two slashes at the beginning would lead to another site.
  return `/${path.replace(/^[/\\]+/, "")}${search}`;
}

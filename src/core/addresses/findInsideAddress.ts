import { SETTINGS } from "../configuration/settings.ts";

/** The phone app's own links: "orvella://customers/list" names the first part of the address as its host. */
const APP_PROTOCOL = "orvella:";

/** The address within the dashboard that a link from outside means; nothing when it leads anywhere else. */
export function findInsideAddress({ protocol, host, pathname, search }: URL): string | undefined {
  const isOurs =
    protocol === APP_PROTOCOL || (isWeb(protocol) && host === new URL(SETTINGS.publicAddress).host);
  if (!isOurs) return undefined;
  const path = protocol === APP_PROTOCOL ? host + pathname : pathname;
  // Two slashes at the beginning would lead to another site.
  return `/${path.replace(/^[/\\]+/, "")}${search}`;
}

const isWeb = (protocol: string) => protocol === "https:" || protocol === location.protocol;

/*
 * Fills the empty page in the visitor's browser and draws it anew when the window around it sends
 * other looks. The function travels as source text, so its helpers are nested in it and the import
 * is of a type only. It draws the stored state first and then listens, and each drawing replaces
 * the one before.
 */
import type { MiniprogramPreviewMessage } from "../../contracts/miniSite.ts";

export interface ServiceGroup {
  title: string;
  services: string[];
}

export interface MiniSite {
  name: string;
  stored: MiniprogramPreviewMessage;
  /** For a site without tabs. */
  servicesByTag: ServiceGroup[];
}

/** Runs in the page, which gets its source: it may use nothing from outside of itself. */
export function showMiniSite({ name, stored, servicesByTag }: MiniSite): void {
  const find = (selector: string) => document.querySelector(selector) as HTMLElement;

  // Set as text, so markup in a name is shown and not interpreted.
  function create(tag: string, text: string): HTMLElement {
    const element = document.createElement(tag);
    element.textContent = text;
    return element;
  }

  function readText(markup = ""): string {
    // Reading textContent drops the tags without a break, so one is added behind each block:
    // "<p>One</p><p>Two</p>" becomes two lines.
    const lines = markup.replace(/<\/(p|li|h\d|div)>|<br\s*\/?>/gi, "$&\n");
    // A document that is never shown: nothing in it runs or is fetched.
    return new DOMParser().parseFromString(lines, "text/html").body.textContent?.trim() ?? "";
  }

  function show({ theme, serviceDisplayConfig, websiteClientSettings }: MiniprogramPreviewMessage): void {
    // A token that was emptied is no longer in the theme.
    document.documentElement.removeAttribute("style");
    for (const [token, value] of Object.entries(theme ?? {})) {
      document.documentElement.style.setProperty(`--${token}`, String(value ?? ""));
    }
    // A message without settings keeps the stored ones, whereas one without a theme leaves no
    // tokens set.
    const settings = websiteClientSettings ?? stored.websiteClientSettings ?? {};
    find("#promotion").textContent = readText(settings.msg_promotion);

    const tabs = serviceDisplayConfig?.map((tab) => ({
      title: tab.tabName,
      services: tab.services.map((service) => service.name),
    }));
    // An empty list of tabs counts as none, and the groups by tag are shown instead.
    const groups = (tabs?.length ? tabs : servicesByTag).map(({ title, services }, index) => {
      const group = document.createElement("details");
      const list = document.createElement("ul");
      list.append(...services.map((service) => create("li", service)));
      group.open = index === 0;
      group.append(create("summary", title), list);
      return group;
    });
    find("#services").replaceChildren(...groups);

    const ways = [
      settings.p_cash && "Pay at the store",
      settings.p_online_deposit && "Pay a deposit online",
      settings.p_online_full && "Pay everything online",
    ];
    // A way that is switched off left its falsy setting in the list instead of a text.
    const shownWays = ways.filter((way) => typeof way === "string");
    find("#payment").replaceChildren(...shownWays.map((way) => create("li", way)));
  }

  find("h1").textContent = name;
  find("h2").textContent = `Services at ${name}`;
  find("h3").textContent = `Ways to pay at ${name}`;
  show(stored);
  window.addEventListener("message", ({ source, data }) => {
    // Only the window that embeds the page is heard. Null needs its own check because its type is
    // "object" too.
    if (source === window.parent && typeof data === "object" && data !== null) show(data);
  });
}

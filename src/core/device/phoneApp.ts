// The phone app around the dashboard: its version, when it comes and goes, and the links that open it.
import { callShell, listenToShell } from "./shellPlugins.ts";

const PLUGIN = "App";

export const readAppVersion = async (): Promise<string> =>
  (await callShell<{ version: string }>(PLUGIN, "getInfo")).version;

/** Each returns what ends the listening. */
export const watchAppState = (onChange: (isActive: boolean) => void) =>
  listenToShell<{ isActive: boolean }>(PLUGIN, "appStateChange", ({ isActive }) => onChange(isActive));

export const watchOpenedLinks = (onOpened: (link: string) => void) =>
  listenToShell<{ url: string }>(PLUGIN, "appUrlOpen", ({ url }) => onOpened(url));

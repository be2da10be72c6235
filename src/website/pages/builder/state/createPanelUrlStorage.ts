// Keeps the builder's record on the device, and its open panel in the page's address as well, so that a reload or a
// shared address opens the same panel.
import type { StateStorage } from "zustand/middleware";
import { logger } from "../../../../core/logging/logger.ts";
import { firstPictureStorage } from "../../../../core/storage/persistStorage.ts";
import { isPanelId, type PANEL_ID } from "../pageConfig.ts";

const PARAMETER = "panelId";

/** Of the stored record. */
export const BUILDER_RECORD_VERSION = 1;

export function createPanelUrlStorage(): StateStorage {
  // What comes to an end after the builder was left has no say in the next page's address.
  const { pathname } = window.location;
  const mirror = (panelId: PANEL_ID | undefined) => {
    if (window.location.pathname === pathname) writePanelId(panelId);
  };
  return {
    getItem(name) {
      const panelId = readPanelId(window.location.search);
      const stored = firstPictureStorage.getItem(name);
      const open = (text: string | null) => (panelId ? openPanel(text, panelId) : text);
      return stored === null || typeof stored === "string"
        ? open(stored)
        : Promise.resolve(stored).then(open);
    },
    async setItem(name, text) {
      mirror(readStoredPanelId(text));
      await firstPictureStorage.setItem(name, text);
    },
    async removeItem(name) {
      mirror(undefined);
      await firstPictureStorage.removeItem(name);
    },
  };
}

/** The panel that an address names, encoded or in plain words. */
function readPanelId(search: string): PANEL_ID | undefined {
  const value = new URLSearchParams(search).get(PARAMETER) ?? "";
  // Some panels' plain names could be taken for encoded ones.
  return [decode(value), value].find(isPanelId);
}

function decode(value: string): string | undefined {
  try {
    return atob(value);
  } catch {
    return undefined;
  }
}

function openPanel(text: string | null, panelId: PANEL_ID): string {
  const record = { version: BUILDER_RECORD_VERSION, ...parse(text) };
  return JSON.stringify({ ...record, state: { ...record.state, panelId } });
}

function readStoredPanelId(text: string): PANEL_ID | undefined {
  const panelId = parse(text)?.state?.panelId;
  return isPanelId(panelId) ? panelId : undefined;
}

function parse(text: string | null): { state?: { panelId?: unknown }; version?: number } | null {
  try {
    return JSON.parse(text ?? "null");
  } catch (failure) {
    logger.warn("Failed to parse localStorage value:", failure);
    return null;
  }
}

/** In the present entry of the browser's history, so that "Back" leaves the builder. */
function writePanelId(panelId: PANEL_ID | undefined): void {
  try {
    const address = new URL(window.location.href);
    const encoded = panelId && btoa(panelId);
    if ((address.searchParams.get(PARAMETER) ?? undefined) === encoded) return;
    if (encoded) address.searchParams.set(PARAMETER, encoded);
    else address.searchParams.delete(PARAMETER);
    address.search = address.search.replaceAll("%3D", "=");
    // The router keeps its own notes there.
    window.history.replaceState({ ...window.history.state, panel: panelId }, "", address);
  } catch (failure) {
    logger.warn("Failed to update URL with encoded panel:", failure);
  }
}

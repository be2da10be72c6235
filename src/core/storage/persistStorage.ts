// Where every persisted store writes. It never fails: a store whose write fails keeps its state in memory.
import type { StateStorage } from "zustand/middleware";
import { isNativeRuntime } from "../device/phoneShell.ts";
import { logger } from "../logging/logger.ts";
import { readLocalItem, reportFailedWrite } from "./localItems.ts";
import { getStoredItem, removeStoredItem, setStoredItem } from "./storedItems.ts";

export const persistStorage = {
  async getItem(itemName: string): Promise<string | null> {
    try {
      return await getStoredItem(itemName);
    } catch (error) {
      logger.error("Error getting item from storage", { extra: { itemName, error } });
      return null;
    }
  },

  async setItem(itemName: string, value: string): Promise<void> {
    try {
      await setStoredItem(itemName, value);
    } catch (error) {
      reportFailedWrite(itemName, error);
    }
  },

  async removeItem(itemName: string): Promise<void> {
    try {
      await removeStoredItem(itemName);
    } catch (error) {
      logger.error("Error removing item from storage", { extra: { itemName, error } });
    }
  },
};

/** For what the first picture needs: a browser answers at once, and only the phone shell later. */
export const firstPictureStorage: StateStorage = {
  ...persistStorage,
  getItem: (itemName) => (isNativeRuntime() ? persistStorage.getItem(itemName) : readLocalItem(itemName)),
};

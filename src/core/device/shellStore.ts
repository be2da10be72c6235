// The phone shell's own key-value store. Its client is loaded inside the shell only.

const loadClient = () => import("@capacitor/preferences");

/**
 * Each method loads the client when it is called, so importing this module costs nothing outside
 * the shell, and a client that does not load rejects the call. The loaded module is kept by the
 * runtime and shared by later calls.
 */
export const shellStore = {
  async get(key: string): Promise<string | null> {
    const { Preferences } = await loadClient();
    return (await Preferences.get({ key })).value;
  },
  async set(key: string, value: string): Promise<void> {
    const { Preferences } = await loadClient();
    await Preferences.set({ key, value });
  },
  async remove(key: string): Promise<void> {
    const { Preferences } = await loadClient();
    await Preferences.remove({ key });
  },
  async clear(): Promise<void> {
    const { Preferences } = await loadClient();
    await Preferences.clear();
  },
  async keys(): Promise<string[]> {
    const { Preferences } = await loadClient();
    return (await Preferences.keys()).keys;
  },
};

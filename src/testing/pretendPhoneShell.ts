// Plays the phone shell for tests: the page's side of the shell's library runs unchanged and finds its plugins
// here. Start it before anything loads that library.
import type { DevicePlatform } from "../core/device/phoneShell.ts";

type PluginMethod = (options: { key: string; value: string }) => unknown;

interface ShellOptions {
  platform?: DevicePlatform;
  /** What further plugins answer: `{ App: { getInfo: () => ({ version: "2.3.9" }) } }`. */
  plugins?: Record<string, Record<string, PluginMethod>>;
}

interface PretendedShell {
  /** What the shell's key-value store holds. */
  stored: Map<string, string>;
  /** Delivers an event of a plugin to whoever listens, or to the first who will. */
  tell(plugin: string, event: string, data?: object): void;
  leave(): void;
}

export function pretendPhoneShell({ platform = "ios", plugins = {} }: ShellOptions = {}): PretendedShell {
  const stored = new Map<string, string>();
  const listeners = new Map<string, Set<(data: object) => void>>();
  const unheard = new Map<string, object[]>();
  const all: typeof plugins = {
    Preferences: {
      get: ({ key }) => ({ value: stored.get(key) ?? null }),
      set: ({ key, value }) => void stored.set(key, value),
      remove: ({ key }) => void stored.delete(key),
      clear: () => stored.clear(),
      keys: () => ({ keys: [...stored.keys()] }),
    },
    ...plugins,
  };
  const page = {
    // By this the library tells the platform.
    ...(platform === "android" ? { androidBridge: {} } : { webkit: { messageHandlers: { bridge: {} } } }),
    Capacitor: {
      isNativePlatform: () => true,
      getPlatform: () => platform,
      PluginHeaders: Object.entries(all).map(([name, methods]) => ({
        name,
        methods: [
          ...Object.keys(methods).map((method) => ({ name: method, rtype: "promise" })),
          { name: "addListener" },
          { name: "removeListener" },
        ],
      })),
      nativePromise: async (plugin: string, method: string, options: { key: string; value: string }) =>
        all[plugin]?.[method]?.(options),
      nativeCallback: async (
        plugin: string,
        method: string,
        { eventName }: { eventName: string },
        callback: (data: object) => void,
      ) => {
        const name = `${plugin} ${eventName}`;
        if (method === "removeListener") {
          listeners.delete(name);
          return;
        }
        listeners.set(name, (listeners.get(name) ?? new Set()).add(callback));
        for (const data of unheard.get(name) ?? []) callback(data);
        unheard.delete(name);
      },
    },
  };
  Object.assign(globalThis, page);
  return {
    stored,
    tell(plugin, event, data = {}) {
      const name = `${plugin} ${event}`;
      if (!listeners.has(name)) unheard.set(name, [...(unheard.get(name) ?? []), data]);
      for (const listener of listeners.get(name) ?? []) listener(data);
    },
    leave() {
      for (const name of Object.keys(page)) Reflect.deleteProperty(globalThis, name);
    },
  };
}

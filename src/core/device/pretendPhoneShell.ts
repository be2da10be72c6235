// Plays the phone shell for tests: the page's side of the shell's library runs unchanged and finds its plugins
// here. Start it before anything loads that library.

interface PretendedShell {
  /** What the shell's key-value store holds. */
  stored: Map<string, string>;
  leave(): void;
}

export function pretendPhoneShell(): PretendedShell {
  const stored = new Map<string, string>();
  const plugins: Record<string, Record<string, (options: { key: string; value: string }) => unknown>> = {
    Preferences: {
      get: ({ key }) => ({ value: stored.get(key) ?? null }),
      set: ({ key, value }) => void stored.set(key, value),
      remove: ({ key }) => void stored.delete(key),
      clear: () => stored.clear(),
      keys: () => ({ keys: [...stored.keys()] }),
    },
  };
  const page = {
    webkit: { messageHandlers: { bridge: {} } },
    Capacitor: {
      isNativePlatform: () => true,
      getPlatform: () => "ios",
      PluginHeaders: Object.entries(plugins).map(([name, methods]) => ({
        name,
        methods: Object.keys(methods).map((method) => ({ name: method, rtype: "promise" })),
      })),
      nativePromise: async (plugin: string, method: string, options: { key: string; value: string }) =>
        plugins[plugin]?.[method]?.(options),
    },
  };
  Object.assign(globalThis, page);
  return {
    stored,
    leave() {
      for (const name of Object.keys(page)) Reflect.deleteProperty(globalThis, name);
    },
  };
}

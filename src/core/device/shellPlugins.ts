// Calls to the phone shell's plugins, and their events. The library that carries them is loaded inside the shell
// only, and the plugins themselves are part of the phone app.

interface ShellPlugin {
  [method: string]: (options?: object) => Promise<unknown>;
}

interface EventSource<Data> {
  addListener(event: string, handler: (data: Data) => void): Promise<{ remove(): Promise<void> }>;
}

const plugins = new Map<string, unknown>();

export async function callShell<Answer = void>(plugin: string, method: string, options?: object) {
  const { found } = await findPlugin<ShellPlugin>(plugin);
  return (await found[method]?.(options)) as Answer;
}

/** Returns what ends the listening. */
export function listenToShell<Data>(
  plugin: string,
  event: string,
  handler: (data: Data) => void,
): () => void {
  const listening = findPlugin<EventSource<Data>>(plugin).then(({ found }) =>
    found.addListener(event, handler),
  );
  // Without the plugin there are no events, and nothing to end.
  listening.catch(() => {});
  return () => void listening.then(({ remove }) => remove()).catch(() => {});
}

/** In a record, because a plugin takes every name for a call, also the one that "await" asks for. */
async function findPlugin<Plugin>(name: string): Promise<{ found: Plugin }> {
  const { registerPlugin } = await import("@capacitor/core");
  const found = plugins.get(name) ?? registerPlugin(name);
  plugins.set(name, found);
  return { found: found as Plugin };
}

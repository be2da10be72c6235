import type { Plugin } from "vite";

/** Replaces text in the built files of a library. The build fails once the library has no such text any more. */
export function editLibraryPlugin(name: string, files: RegExp, edits: [RegExp, string][]): Plugin {
  const made = new Set<RegExp>();
  return {
    name,
    apply: "build",
    transform: {
      filter: { id: files },
      handler: (source) =>
        edits.reduce((code, [text, replacement]) => {
          if (text.test(code)) made.add(text);
          return code.replace(text, replacement);
        }, source),
    },
    buildEnd(failure) {
      const missing = edits.find(([text]) => !made.has(text));
      if (failure === undefined && missing) this.error(`No file like ${files} has ${missing[0]} any more.`);
    },
  };
}

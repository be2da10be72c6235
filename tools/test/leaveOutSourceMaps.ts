// A page of component tests loads some 10 MB of modules, of which two thirds would be source maps. The page has no use
// for them: the test runner, which names the lines of a failure, reads the server's own.
import type { Plugin } from "vite";

const START = "\n//# sourceMappingURL=data:";

export function leaveOutSourceMaps(): Plugin {
  return {
    name: "leave-out-source-maps",
    configureServer({ middlewares }) {
      middlewares.use((_incoming, outgoing, next) => {
        const end = outgoing.end.bind(outgoing) as (...values: unknown[]) => typeof outgoing;
        outgoing.end = (content?: unknown, ...more: unknown[]) => {
          const start = typeof content === "string" ? content.lastIndexOf(START) : -1;
          return end(start < 0 ? content : String(content).slice(0, start), ...more);
        };
        next();
      });
    },
  };
}

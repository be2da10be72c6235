// Mounts the local platform into the development server, and into the one that the component tests use.
import type { Connect, Plugin } from "vite";
import { createPlatform, type PlatformOptions } from "../createPlatform.ts";
import { serveRequest } from "./serveRequest.ts";

export function platformPlugin(options: PlatformOptions): Plugin {
  return {
    name: "local-platform",
    configureServer(server) {
      const platform = createPlatform(options);
      const answer: Connect.NextHandleFunction = (incoming, outgoing, next) => {
        serveRequest(platform, incoming, outgoing).then((answered) => answered || next(), next);
      };
      server.middlewares.use(answer);
      server.httpServer?.once("close", () => platform.close());
    },
  };
}

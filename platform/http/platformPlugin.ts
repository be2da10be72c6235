// Mounts the local platform into the development server, and into the one that the component tests use.
import type { Connect, Plugin } from "vite";
import { createPlatform, type PlatformOptions } from "../createPlatform.ts";
import { createTestPlatforms, type Platforms } from "./createTestPlatforms.ts";
import { serveRequest } from "./serveRequest.ts";

/** With a file, everybody works on its records. Without one, every test file gets records of its own. */
export function platformPlugin(options: PlatformOptions): Plugin {
  return {
    name: "local-platform",
    configureServer({ httpServer, middlewares }) {
      const platforms = options.file ? shareOne(options) : createTestPlatforms(httpServer, options);
      const answer: Connect.NextHandleFunction = (incoming, outgoing, next) => {
        serveRequest(platforms.find(incoming), incoming, outgoing).then((done) => done || next(), next);
      };
      middlewares.use(answer);
      httpServer?.once("close", () => platforms.close());
    },
  };
}

function shareOne(options: PlatformOptions): Platforms {
  const platform = createPlatform(options);
  return { find: () => platform, close: platform.close };
}

// Builds the dashboard into the folder that is named, without the settings of a deployment in .env files.
import { build } from "vite";

await build({ envDir: false, logLevel: "warn", build: { outDir: process.argv[2] } });

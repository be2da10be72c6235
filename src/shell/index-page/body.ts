// What the page does while the program is on its way. Inlined below the root element, in this order.
import { guardShellBridge } from "./guardShellBridge.ts";
import { showStartFailures } from "./showStartFailures.ts";
import { startTimeline } from "./startTimeline.ts";
import { watchMount } from "./watchMount.ts";

showStartFailures();
startTimeline();
guardShellBridge();
// Some libraries expect the globals of Node.js while they load.
Object.assign(window, { global: window, process: { env: { DEBUG: undefined } }, exports: {} });
watchMount();

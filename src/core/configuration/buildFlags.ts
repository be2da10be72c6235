// What is fixed when the bundle is built, or once when it loads.
import { isNativeRuntime } from "../device/phoneShell.ts";
import { SETTINGS } from "./settings.ts";

/** Error reporting is off and the state inspectors are on. */
export const IS_DEV_BUILD: boolean = import.meta.env?.DEV === true;

export const DEVTOOLS_ENABLED = IS_DEV_BUILD;

export const DEMO_DISABLED = SETTINGS.demo === "true";

export const IS_NATIVE = isNativeRuntime();
